type EventIdList = Readonly<Record<string, string>>

/** A table in which each id stands under its own name. */
const idList = (ids: string): EventIdList => Object.fromEntries(ids.match(/\S+/g)!.map((id) => [id, id]))

// The analytics services know the ids in just these spellings.

export const umengEventIdList = idList(`
  homepage search1_btn search2_btn
  timeline_dep1_page timeline_dep2_page timeline_ret_page
  summary_page assit_book_btn book_btn trans_book_btn submit_btn pay_btn later_pay_btn
  login_page logintab_dyn_btn logintab_pas_btn send_dyn_btn login_dyn_btn login_pas_btn forget_pas_btn
  next_btn confirm_btn set_pas_page wexin_btn qq_btn exit_dyn_btn exit_pas_btn exit_signup_btn
  login_popup send_dyn_popup_btn login_popup_btn set_pas_popup confirm_popup_btn
  exit_login_popup_btn exit_setpas_popup_btn others_btn
  noseat_popup book_popup_btn exit_popup_btn submit1_popup submit2_popup submit3_popup submit4_popup
  from_timeline_dep from_personal from_home from_summary from_timeline_ret from_booking from_signup
`)

/**
 * Line breaks and indentation only part the ids, so they can be regrouped freely, but a comma
 * would become part of an id. Key and value are the same text: `flight_search_page` gives
 * "flight_search_page". Renaming an id therefore also renames the key its readers use, and a
 * reader with the old key gets undefined. Both "botton" and "button" occur, so copy an id and
 * don't retype it. `summary_page` is in the Umeng table too, which does no harm, as each table is
 * an object of its own.
 */
export const growingIOIdList = idList(`
  flight_search_page flight_search_botton passengers_search
  flight_oneway_button flight_roundtrip_button flight_multicity_button
  flight_depart_button flight_destination_button flight_cabin_button flight_passenger_button
  flight_wheretogo_button flight_whentogo_button
  timeline1_page timeline2_page
  summary_page summary_share_botton summary_back_button summary_ota1_botton book_botton
  booking_page booking_back_botton bookingconfirm_back_botton bookingconfirm_goon_botton
  booking_detail_botton booking_rules_botton booking_consult_botton
  booking_selectpassenger_page booking_addpassenger_page booking_editpassenger_page
  booking_selectcontact_page booking_addcontact_page booking_editcontact_page
  booking_coupon_page booking_invoice_page booking_terms_page
  passengerconfirm_change_botton passengerconfirm_goon_botton booking_permit_botton
  passenger_name passenger_certificate passenger_certificate_validity passenger_certificate_issueat
  passenger_birth passenger_age passenger_sex passenger_nationality
  contact_name contact_phone contact_email
`)

/**
 * None of these ids is in the two tables above. At least one must remain: `match` gives null for a
 * text without ids, and `idList` would then throw while the module loads.
 */
export const commonEventIdList = idList(`
  timeline_collect_flight_botton timeline_remove_flight_botton
  summary_collect_flight_botton summary_remove_flight_botton
`)
