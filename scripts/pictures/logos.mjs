import { colours as c } from './palette.mjs'
import { moved } from './shapes.mjs'

/** The app's sign in a square of 100: a "b" that holds a check mark, cut out of it. */
const mark = (colour) =>
  `<g transform="translate(-4.5 -1.5)"><mask id="check"><path d="M0 0h100v100H0z" fill="#fff"/>
    <path d="M41 63l10.5 10.5 19-20.5" fill="none" stroke="#000" stroke-width="9.5" stroke-linecap="round" stroke-linejoin="round"/></mask>
  <path d="M23 16a8 8 0 0 1 16 0v20.2a31.5 31.5 0 1 1-16 27.3z" fill="${colour}" mask="url(#check)"/></g>`

const logo = (colour) =>
  moved(47, -3, mark(colour), 0.66) +
  `<text x="80" y="93" text-anchor="middle" font-family="Inter" font-weight="700" font-size="31" letter-spacing="-.6" fill="${colour}">Brevano</text>`

const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`

export const logos = [{ name: 'logo_inverse', width: 160, svg: svg(160, 100, logo(c.white)) }]

const tile = (size, radius, share) => {
  const edge = size * share
  const inset = (size - edge) / 2
  const ground = radius === undefined ? '' : `<rect width="${size}" height="${size}" rx="${radius}" fill="${c.mint}"/>`
  return svg(size, size, ground + moved(inset, inset, mark(c.white), edge / 100))
}

/** Read by the build settings: launcher icons, the tab of the browser, the system's start-up picture. */
export const appIcons = [
  { name: 'app_icon', width: 1024, svg: tile(1024, 0, 0.68) },
  // Launchers show only the middle two thirds of this one, on a ground of their own shape.
  { name: 'adaptive_icon_foreground', width: 1024, svg: tile(1024, undefined, 0.46) },
  { name: 'favicon', width: 96, svg: tile(96, 22, 0.76) },
  { name: 'splash', width: 640, svg: svg(160, 100, logo(c.white)) },
].map((icon) => ({ ...icon, scales: [1] }))
