/*
 * Declares the inputs of the ticket commands and describes their fields to Boost.Describe for
 * reflection.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

struct PurchaseTicketData {
  std::string Category;
};
BOOST_DESCRIBE_STRUCT(PurchaseTicketData, (), (Category))

struct UseTicketData {
  std::string Category;
  std::int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(UseTicketData, (), (Category, Count))
