/**
 * Holds the English labels for adding passengers and contacts, and the messages for receipt titles
 * or addresses that can't be added.
 */
export default {
  add_a_step: 'Add',
  add_passenger_text: 'Add',
  add_passengers: 'Passengers',
  add_Contacts: 'Add Contacts',
  add_new_invoice_fail_title: 'Add Receipt Payee Title Failed',
  add_new_invoice_fail_msg: 'Only can add 15 receipt titles at most',
  add_new_address_fail_title: 'Add Address Failed',
  add_new_address_fail_msg: 'Only can add 10 addresses at most',
}
