#pragma once

/// The popup layer and what all popups stand on.
void RegisterPopups();
