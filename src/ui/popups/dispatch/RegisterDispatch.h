#pragma once

/// The popups that send trains and explain articles, and the panels that they are made of.
void RegisterDispatch();
