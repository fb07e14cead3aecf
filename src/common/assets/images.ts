// Written by `npm run pictures`: change the tables in scripts/pictures/, not this file.
import type { ImageRequireSource } from 'react-native'
import { sharp } from './sharp'

/**
 * All pictures of the app: `<Image source={icons.search} />`.
 *
 * The key is the file's name in camel case, without its size and without "outline": 24x24_search_outline.png is
 * `icons.search`, 24x24_phone_filled.png is `icons.phoneFilled`. The small icons, 14 points, end in "Small":
 * 14x14_close_outline.png is `icons.closeSmall`.
 *
 * Each key is a getter, so a picture is loaded when a screen first draws it. Read it while drawing
 * (`source={icons.search}`), not in a constant of a module.
 */
/** Of one colour, for `tintColor`; only `excel`, `image`, `other`, `pdf`, `word` and the two faces have their own. */
export const icons = {
  get addSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_add_outline.png'))
  },
  // "Filled" stays in the key, since only "outline" is dropped; the size comes last, as "Small".
  get buildingFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_building_filled.png'))
  },
  get calendarFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_calendar_filled.png'))
  },
  // Outline and filled files of one subject get different keys, here `calendarSmall` and
  // `calendarFilledSmall`, so the pair can sit side by side.
  get calendarSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_calendar_outline.png'))
  },
  get checkmarkFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_checkmark_filled.png'))
  },
  get checkmarkSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_checkmark_outline.png'))
  },
  // Chevrons exist for down, right and up in both sizes. There is none for left; the nearest key
  // is `arrowLeft`, at 24 points.
  get chevronDownSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_chevron_down_outline.png'))
  },
  get chevronRightSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_chevron_right_outline.png'))
  },
  get chevronUpSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_chevron_up_outline.png'))
  },
  // The words keep the order of the file's name, so it is "BadgedFilled" and then the size.
  get closeBadgedFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_close_badged_filled.png'))
  },
  get closeSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_close_outline.png'))
  },
  get documentFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_document_filled.png'))
  },
  get editFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_edit_filled.png'))
  },
  get editSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_edit_outline.png'))
  },
  get ellipsisSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_ellipsis_outline.png'))
  },
  // The invoice comes filled only, in both sizes, so a control that switches between outline and
  // filled finds no partner for it.
  get invoiceFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_invoice_filled.png'))
  },
  get linkedinFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_linkedin_filled.png'))
  },
  get mailFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_mail_filled.png'))
  },
  // The marker is the reverse case: outline only, in both sizes.
  get markerSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_marker_outline.png'))
  },
  // At 14 points the message has an outline only; `messageFilled` exists at 24 points alone. Check
  // both sizes before changing an icon's size.
  get messageSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_message_outline.png'))
  },
  // Has no plain counterpart at 24 points, where the only minus is `minusBadgedFilled`.
  get minusSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_minus_outline.png'))
  },
  get noteFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_note_filled.png'))
  },
  get phoneFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_phone_filled.png'))
  },
  get phoneSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_phone_outline.png'))
  },
  // Small products and projects are filled only; their outlines, `products` and `projects`, are 24
  // points.
  get productsFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_products_filled.png'))
  },
  get projectsFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_projects_filled.png'))
  },
  get searchSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_search_outline.png'))
  },
  get taskFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_task_filled.png'))
  },
  get taskSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_task_outline.png'))
  },
  get ticketFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_ticket_filled.png'))
  },
  get timerFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_timer_filled.png'))
  },
  get timerSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_timer_outline.png'))
  },
  get userFilledSmall(): ImageRequireSource {
    return sharp(require('./images/icons/14x14_user_filled.png'))
  },
  // The 24-point icons start here. Their keys carry no size, so a key without "Small" is the
  // larger one wherever both exist.
  get addBadgedFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_badged_filled.png'))
  },
  // This file's name ends in neither "outline" nor "filled". A file `24x24_add_call_outline.png`
  // would lead to the same key, so the two could not both be listed.
  get addCall(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_call.png'))
  },
  get addCompany(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_company.png'))
  },
  get addContact(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_contact.png'))
  },
  // "Large" is a word of the file's name and not a size: the picture is 24 points like its
  // neighbours, whereas "Small" is derived from 14x14.
  get addLarge(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_large.png'))
  },
  get addMeeting(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_meeting.png'))
  },
  // Entries follow the order of the file names, not of the keys: `add_outline` comes after
  // `add_meeting`, which puts `add` in the middle of the longer keys.
  get add(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_outline.png'))
  },
  get addTask(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_task.png'))
  },
  // Not the same picture as `timerAdd`: the key keeps the word order of its file, here
  // `add_timer`, there `timer_add_outline`.
  get addTimer(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_add_timer.png'))
  },
  get arrowLeft(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_arrow_left_outline.png'))
  },
  get arrowRight(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_arrow_right_outline.png'))
  },
  get buildingFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_building_filled.png'))
  },
  get building(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_building_outline.png'))
  },
  // The subject comes first in this file's name, so the key is `calendarAdd`, unlike `addMeeting`
  // or `addTask`.
  get calendarAdd(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_calendar_add_outline.png'))
  },
  get calendarFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_calendar_filled.png'))
  },
  get calendar(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_calendar_outline.png'))
  },
  get calendarToday(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_calendar_today_outline.png'))
  },
  get cardScanner(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_card_scanner_outline.png'))
  },
  // The third of the badged checkmarks, beside a filled and an outline one; its file has no style
  // word, so nothing was dropped from the key.
  get checkmarkBadgedAdd(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_checkmark_badged_add.png'))
  },
  get checkmarkBadgedFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_checkmark_badged_filled.png'))
  },
  get checkmarkBadged(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_checkmark_badged_outline.png'))
  },
  get checkmark(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_checkmark_outline.png'))
  },
  get chevronDown(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_chevron_down_outline.png'))
  },
  get chevronRight(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_chevron_right_outline.png'))
  },
  get chevronUp(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_chevron_up_outline.png'))
  },
  // A separate file from `timer`; the two keys are not aliases.
  get clock(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_clock_outline.png'))
  },
  get closeBadgedFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_close_badged_filled.png'))
  },
  get close(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_close_outline.png'))
  },
  get contacts(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_contacts_outline.png'))
  },
  get directionsFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_directions_filled.png'))
  },
  get directions(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_directions_outline.png'))
  },
  // Filled only, as at 14 points; there is no `document` key.
  get documentFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_document_filled.png'))
  },
  get editFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_edit_filled.png'))
  },
  get edit(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_edit_outline.png'))
  },
  get ellipsis(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_ellipsis_outline.png'))
  },
  get exit(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_exit_outline.png'))
  },
  // `export` is a reserved word but allowed as a property name. `icons.export` works, while taking
  // it out by destructuring needs another name, as in `{ export: exportIcon }`.
  get export(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_export_outline.png'))
  },
  get filterFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_filter_filled.png'))
  },
  get filter(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_filter_outline.png'))
  },
  get gallery(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_gallery_outline.png'))
  },
  get hamburger(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_hamburger_outline.png'))
  },
  get homeFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_home_filled.png'))
  },
  get home(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_home_outline.png'))
  },
  get invoiceFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_invoice_filled.png'))
  },
  get linkedinFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_linkedin_filled.png'))
  },
  get mailFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_mail_filled.png'))
  },
  get mail(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_mail_outline.png'))
  },
  get marker(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_marker_outline.png'))
  },
  get messageFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_message_filled.png'))
  },
  get message(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_message_outline.png'))
  },
  get minusBadgedFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_minus_badged_filled.png'))
  },
  get money(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_money_outline.png'))
  },
  // The path spells the last word `filed` and the key spells it `Filled`. The path has to match
  // the files on disk, so renaming it means renaming all three densities.
  get noteFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_note_filed.png'))
  },
  get phoneAdd(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_phone_add_outline.png'))
  },
  get phoneFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_phone_filled.png'))
  },
  get phone(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_phone_outline.png'))
  },
  // Not the outline of `playFilled`: this one has the badge, and there is no plain `play`.
  get playBadged(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_play_badged_outline.png'))
  },
  get playFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_play_filled.png'))
  },
  get productsFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_products_filled.png'))
  },
  get products(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_products_outline.png'))
  },
  get projectsFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_projects_filled.png'))
  },
  get projects(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_projects_outline.png'))
  },
  get search(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_search_outline.png'))
  },
  // The platform is only part of the name. The getter does not look at the system, so the caller
  // decides where to use it.
  get shareAndroid(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_share_android_outline.png'))
  },
  get sign(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_sign_outline.png'))
  },
  get stopFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_stop_filled.png'))
  },
  get taskFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_task_filled.png'))
  },
  get task(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_task_outline.png'))
  },
  get ticketFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_ticket_filled.png'))
  },
  get ticket(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_ticket_outline.png'))
  },
  get timerAdd(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_timer_add_outline.png'))
  },
  get timerFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_timer_filled.png'))
  },
  get timer(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_timer_outline.png'))
  },
  get tour(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_tour_outline.png'))
  },
  // Filled only, and at 24 points only.
  get trashFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_trash_filled.png'))
  },
  // `icons` has no plain `user`; the stock pictures under `avatars.user` are a list and not an
  // icon.
  get userEdit(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_user_edit_outline.png'))
  },
  get userFilled(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_user_filled.png'))
  },
  get warningBadged(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_warning_badged_outline.png'))
  },
  get workorderAdd(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_workorder_add_outline.png'))
  },
  // The file writes "workorder" as one word, so the key has a small "o". The animations write
  // `work_order` and get `WorkOrder`; mind the difference when searching.
  get workorder(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_workorder_outline.png'))
  },
  // The file's name has no size, so nothing is removed from it. A `tintColor` would paint all its
  // visible pixels in one colour and lose its own.
  get pdf(): ImageRequireSource {
    return sharp(require('./images/icons/pdf.png'))
  },
  // The file starts with a capital and the key does not. Keep the capital in the path: file
  // systems that tell case apart would not find `excel.png`.
  get excel(): ImageRequireSource {
    return sharp(require('./images/icons/Excel.png'))
  },
  get word(): ImageRequireSource {
    return sharp(require('./images/icons/Word.png'))
  },
  get other(): ImageRequireSource {
    return sharp(require('./images/icons/Other.png'))
  },
  // Its file follows the usual pattern, with size and "outline" dropped, yet it stands with the
  // file types because it is one of the icons with colours of their own.
  get image(): ImageRequireSource {
    return sharp(require('./images/icons/24x24_image_outline.png'))
  },
  get statusHappy(): ImageRequireSource {
    return sharp(require('./images/icons/status_happy.png'))
  },
  // A second file, not a state that the getter works out: the caller swaps it with `statusHappy`
  // when its own state changes.
  get statusHappyHover(): ImageRequireSource {
    return sharp(require('./images/icons/status_happy_hover.png'))
  },
}

/** Stock pictures by type of record, in the order in which an id chooses among them. */
export const avatars = {
  // One read loads all five pictures and builds a new array, so two reads are never the same array
  // by identity. The position decides who gets which picture: reordering, adding or removing one
  // can change the picture of existing records.
  get company(): readonly ImageRequireSource[] {
    return [
      sharp(require('./images/avatars/48x48_company_1.png')),
      sharp(require('./images/avatars/48x48_company_2.png')),
      sharp(require('./images/avatars/48x48_company_3.png')),
      sharp(require('./images/avatars/48x48_company_4.png')),
      sharp(require('./images/avatars/48x48_company_5.png')),
    ]
  },
  // The key says user while the files say contact; look for these pictures under the latter name.
  get user(): readonly ImageRequireSource[] {
    return [
      sharp(require('./images/avatars/48x48_contact_1.png')),
      sharp(require('./images/avatars/48x48_contact_2.png')),
      sharp(require('./images/avatars/48x48_contact_3.png')),
      sharp(require('./images/avatars/48x48_contact_4.png')),
      sharp(require('./images/avatars/48x48_contact_5.png')),
    ]
  },
  // A list of one, so that it has the same shape as the others; an index taken modulo its length
  // is always 0.
  get generic(): readonly ImageRequireSource[] {
    return [sharp(require('./images/avatars/48x48_generic_avatar.png'))]
  },
}

/** 120 by 120 points. */
export const emptystates = {
  // Here "empty" is part of the key because it is part of the file's name.
  get emptyBlueprint(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_blueprint.png'))
  },
  get emptyContacts(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_contacts.png'))
  },
  get emptyCrowd(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_crowd.png'))
  },
  get emptyDeals(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_deals.png'))
  },
  get emptyForms(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_forms.png'))
  },
  get emptyInvoices(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_invoices.png'))
  },
  get emptyMeetings(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_meetings.png'))
  },
  get emptyPhone(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_phone.png'))
  },
  get emptyPlanning(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_planning.png'))
  },
  get emptySearch(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_search.png'))
  },
  get emptySharpies(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_sharpies.png'))
  },
  get emptyTasks(): ImageRequireSource {
    return sharp(require('./images/emptystate/empty_tasks.png'))
  },
  // This file has the size in its name and puts "empty" last, so the key is `workordersEmpty`, not
  // `emptyWorkorders`.
  get workordersEmpty(): ImageRequireSource {
    return sharp(require('./images/emptystate/120x120_workorders_empty.png'))
  },
}

/** 120 by 120 points. */
export const illustrations = {
  get broken(): ImageRequireSource {
    return sharp(require('./images/illustrations/broken.png'))
  },
  get noInternet(): ImageRequireSource {
    return sharp(require('./images/illustrations/no_internet.png'))
  },
  get cardBlurred(): ImageRequireSource {
    return sharp(require('./images/illustrations/card_blurred.png'))
  },
  // The size in front is dropped as for icons, but 120x120 adds no suffix; only 14x14 does.
  get puzzle(): ImageRequireSource {
    return sharp(require('./images/illustrations/120x120_puzzle.png'))
  },
  get calls(): ImageRequireSource {
    return sharp(require('./images/illustrations/calls.png'))
  },
  get meetings(): ImageRequireSource {
    return sharp(require('./images/illustrations/meetings.png'))
  },
  // Names repeat across groups: this is a different picture from `icons.task` and
  // `emptystates.emptyTasks`.
  get tasks(): ImageRequireSource {
    return sharp(require('./images/illustrations/tasks.png'))
  },
}

/** Moving pictures of 120 by 120 points. */
export const animations = {
  get appUpdate(): ImageRequireSource {
    return sharp(require('./images/animations/120x120_app_update.gif'))
  },
  get buildingWorkOrder(): ImageRequireSource {
    return sharp(require('./images/animations/building_work_order.gif'))
  },
  // Plays once. `playTimes` has an entry under the same key, 1800 milliseconds, which must be
  // changed along with the file if its length changes.
  get finalizeWorkOrder(): ImageRequireSource {
    return sharp(require('./images/animations/finalize_work_order.gif'))
  },
  get scanningCard(): ImageRequireSource {
    return sharp(require('./images/animations/scanning_card.gif'))
  },
  // Has no entry in `playTimes`, so code that waits for an end must not look one up by this key.
  get sendingWorkOrder(): ImageRequireSource {
    return sharp(require('./images/animations/sending_work_order.gif'))
  },
  // Plays once, for 2000 milliseconds according to `playTimes`; the two keys must stay equal.
  get signingHint(): ImageRequireSource {
    return sharp(require('./images/animations/signing_hint.gif'))
  },
}

/** White, for a ground of the main colour; 160 by 100 points. */
export const logos = {
  get logoInverse(): ImageRequireSource {
    return sharp(require('./images/logos/logo_inverse.png'))
  },
}

/** Milliseconds after which an animation that plays once has ended; the others go on. */
export const playTimes = {
  finalizeWorkOrder: 1800,
  signingHint: 2000,
}
