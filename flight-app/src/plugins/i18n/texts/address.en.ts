export default {
  address_name: 'Name',
  address_mobile: 'Phone No.',
  address_postcode: 'Postcode',
  address_district: 'District',
  address_address: 'Address',
  address_name_placeholder: "Recipient's Name.",
  address_mobile_placeholder: 'Phone No.(+86).',
  address_postcode_placeholder: 'Postcode.',
  address_address_placeholder: 'No need for District above.',
  address_default_address: 'Default Addresses',
  address_default_address_tips: 'The default address is added automatically when you book.',
  address_exists: 'A same address exists',
}
