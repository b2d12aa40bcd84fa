#pragma once

/// Name, avatar and guild.
void RegisterSocial();
