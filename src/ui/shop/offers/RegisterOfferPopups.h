#pragma once

/// The popups that sell one pack of a special offer.
void RegisterOfferPopups();
