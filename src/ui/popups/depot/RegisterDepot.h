#pragma once

/// The depot, and the page of one train.
void RegisterDepot();
