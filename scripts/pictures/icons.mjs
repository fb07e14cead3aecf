/*
 * Makes the one-coloured icons from the glyph files of the installed Phosphor package. For each
 * line of the table the glyph's file is read, its outer tag removed and the shape put into a new
 * SVG, with a corner cut out for a small sign where one is asked for. This happens while the
 * module loads, so the constants used on the way must stand above the list at the end. A glyph
 * that does not exist stops the script with an error.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

/**
 * ES modules have no `require` of their own; this one finds the package's files wherever they are
 * installed.
 */
const require = createRequire(import.meta.url)

/**
 * One line an icon: file name, then the glyph of the icon set it is drawn from.
 * `+name` cuts a corner out of the glyph and puts a small sign there ("add a call" is the phone with a plus).
 * All are black on transparent; the app colours them with `tintColor`.
 */
const glyphs = {
  '14x14_add_outline': 'plus',
  '14x14_building_filled': 'buildings-fill',
  '14x14_calendar_filled': 'calendar-blank-fill',
  '14x14_calendar_outline': 'calendar-blank',
  '14x14_checkmark_filled': 'seal-check-fill',
  '14x14_checkmark_outline': 'check',
  '14x14_chevron_down_outline': 'caret-down',
  '14x14_chevron_right_outline': 'caret-right',
  '14x14_chevron_up_outline': 'caret-up',
  '14x14_close_badged_filled': 'x-circle-fill',
  '14x14_close_outline': 'x',
  '14x14_document_filled': 'file-text-fill',
  '14x14_edit_filled': 'pencil-simple-fill',
  '14x14_edit_outline': 'pencil-simple',
  '14x14_ellipsis_outline': 'dots-three',
  '14x14_invoice_filled': 'receipt-fill',
  '14x14_linkedin_filled': 'linkedin-logo-fill',
  '14x14_mail_filled': 'envelope-fill',
  '14x14_marker_outline': 'map-pin',
  '14x14_message_outline': 'chat-text',
  '14x14_minus_outline': 'minus',
  '14x14_note_filled': 'note-fill',
  '14x14_phone_filled': 'phone-fill',
  '14x14_phone_outline': 'phone',
  '14x14_products_filled': 'package-fill',
  '14x14_projects_filled': 'folder-simple-fill',
  '14x14_search_outline': 'magnifying-glass',
  '14x14_task_filled': 'check-square-fill',
  '14x14_task_outline': 'check-square',
  '14x14_ticket_filled': 'ticket-fill',
  '14x14_timer_filled': 'timer-fill',
  '14x14_timer_outline': 'timer',
  '14x14_user_filled': 'user-fill',

  '24x24_add_badged_filled': 'plus-circle-fill',
  '24x24_add_call': 'phone+plus',
  '24x24_add_company': 'buildings+plus',
  '24x24_add_contact': 'user+plus',
  '24x24_add_large': 'plus-circle-fill',
  '24x24_add_meeting': 'calendar-blank+plus',
  '24x24_add_outline': 'plus',
  '24x24_add_task': 'check-square+plus',
  '24x24_add_timer': 'timer+plus',
  '24x24_arrow_left_outline': 'arrow-left',
  '24x24_arrow_right_outline': 'arrow-right',
  '24x24_building_filled': 'buildings-fill',
  '24x24_building_outline': 'buildings',
  '24x24_calendar_add_outline': 'calendar-blank+plus',
  '24x24_calendar_filled': 'calendar-blank-fill',
  '24x24_calendar_outline': 'calendar-blank',
  '24x24_calendar_today_outline': 'calendar-dot',
  '24x24_card_scanner_outline': 'identification-card',
  '24x24_checkmark_badged_add': 'seal-check+plus',
  '24x24_checkmark_badged_filled': 'seal-check-fill',
  '24x24_checkmark_badged_outline': 'seal-check',
  '24x24_checkmark_outline': 'check',
  '24x24_chevron_down_outline': 'caret-down',
  '24x24_chevron_right_outline': 'caret-right',
  '24x24_chevron_up_outline': 'caret-up',
  '24x24_clock_outline': 'clock',
  '24x24_close_badged_filled': 'x-circle-fill',
  '24x24_close_outline': 'x',
  '24x24_contacts_outline': 'user',
  '24x24_directions_filled': 'navigation-arrow-fill',
  '24x24_directions_outline': 'navigation-arrow',
  '24x24_document_filled': 'file-text-fill',
  '24x24_edit_filled': 'pencil-simple-fill',
  '24x24_edit_outline': 'pencil-simple',
  '24x24_ellipsis_outline': 'dots-three-bold',
  '24x24_exit_outline': 'arrow-square-out',
  '24x24_export_outline': 'export',
  '24x24_filter_filled': 'funnel-fill',
  '24x24_filter_outline': 'funnel',
  '24x24_gallery_outline': 'images',
  '24x24_hamburger_outline': 'list',
  '24x24_home_filled': 'house-fill',
  '24x24_home_outline': 'house',
  '24x24_invoice_filled': 'receipt-fill',
  '24x24_linkedin_filled': 'linkedin-logo-fill',
  '24x24_mail_filled': 'envelope-fill',
  '24x24_mail_outline': 'envelope-simple',
  '24x24_marker_outline': 'map-pin',
  '24x24_message_filled': 'chat-text-fill',
  '24x24_message_outline': 'chat-text',
  '24x24_minus_badged_filled': 'minus-circle-fill',
  '24x24_money_outline': 'money',
  '24x24_note_filed': 'note-fill',
  '24x24_phone_add_outline': 'phone+plus',
  '24x24_phone_filled': 'phone-fill',
  '24x24_phone_outline': 'phone',
  '24x24_play_badged_outline': 'play-circle',
  '24x24_play_filled': 'play-fill',
  '24x24_products_filled': 'package-fill',
  '24x24_products_outline': 'package',
  '24x24_projects_filled': 'folder-simple-fill',
  '24x24_projects_outline': 'folder-simple',
  '24x24_search_outline': 'magnifying-glass',
  '24x24_share_android_outline': 'share-network',
  '24x24_sign_outline': 'signature',
  '24x24_stop_filled': 'stop-fill',
  '24x24_task_filled': 'check-square-fill',
  '24x24_task_outline': 'check-square',
  '24x24_ticket_filled': 'ticket-fill',
  '24x24_ticket_outline': 'ticket',
  '24x24_timer_add_outline': 'timer+plus',
  '24x24_timer_filled': 'timer-fill',
  '24x24_timer_outline': 'timer',
  '24x24_tour_outline': 'path',
  '24x24_trash_filled': 'trash-fill',
  '24x24_user_edit_outline': 'user+pencil',
  '24x24_user_filled': 'user-fill',
  '24x24_warning_badged_outline': 'warning-circle',
  '24x24_workorder_add_outline': 'clipboard-text+plus',
  '24x24_workorder_outline': 'clipboard-text',
}

/**
 * The size decides the weight: `plus` at 14 is read as `plus-bold`, at 24 as `plus`. A small glyph
 * that ends in `-fill` stays as it is, being solid already.
 */
function drawIcon(glyph, size) {
  // `phone+plus` gives `phone` and `plus`. Without a `+` the sign is undefined and the glyph is
  // used whole.
  const [base, sign] = glyph.split('+')
  // Thin lines vanish in the small icons.
  const glyphName = size < 20 && !base.endsWith('-fill') ? `${base}-bold` : base
  const shape = shapeOf(glyphName)
  return svg(sign ? withSign(shape, sign) : shape)
}

/**
 * The glyphs are drawn on a field of 256 by 256, so signs and mask are measured in those units,
 * whatever the size of the icon.
 */
const svg = (content) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${content}</svg>`

/**
 * The ending of the name also tells the folder: `user-fill` lies in `fill`, `dots-three-bold` in
 * `bold`, and a name without either in `regular`.
 */
function shapeOf(name) {
  const weight = /-(fill|bold)$/.exec(name)?.[1] ?? 'regular'
  const source = readFileSync(require.resolve(`@phosphor-icons/core/assets/${weight}/${name}.svg`), 'utf8')
  // Removes everything up to the end of the opening tag, and the closing tag. The attributes of
  // that tag go too, so shapes without a colour of their own fall back to black. The `s` flag lets
  // the pattern run across line breaks, and `g` makes it take both ends.
  return source.replace(/^.*?<svg[^>]*>|<\/svg>\s*$/gs, '')
}

/**
 * Signs sit in the lower right corner around (196, 196). The plus needs its own stroke, as an open
 * line has no area to fill. The pencil is a whole glyph shrunk to 0.46, about 118 wide, and moved
 * there. It is read as soon as this table is made, so `require` must be ready by then.
 */
const signs = {
  plus: '<path d="M196 160v72M160 196h72" stroke="#000" stroke-width="18" stroke-linecap="round"/>',
  pencil: `<g transform="translate(136 136) scale(0.46)">${shapeOf('pencil-simple-fill')}</g>`,
}

function withSign(shape, sign) {
  // White parts of a mask keep the drawing and black ones hide it; the circle is black because it
  // has no fill. Its radius of 58 leaves about 13 free around the plus, whose round ends reach 45
  // from the centre.
  const mask = '<mask id="corner"><path d="M0 0h256v256H0z" fill="#fff"/><circle cx="196" cy="196" r="58"/></mask>'
  // The sign stands outside the masked group; inside, it would be cut away with the corner.
  return `${mask}<g mask="url(#corner)">${shape}</g>${signs[sign]}`
}

/** Every tinted icon: `name`, edge in points and drawing. */
export const icons = Object.entries(glyphs).map(([name, glyph]) => {
  // Parsing stops at the `x`, so `14x14_add_outline` gives 14. The start of a name thus sets both
  // the width and the choice of the bold glyph, and each new name must begin with its size.
  const size = Number.parseInt(name, 10)
  return { name, width: size, svg: drawIcon(glyph, size) }
})
