/** Pictures for people and places of the sample data, drawn when they are asked for. */
const drawn = new Map<string, Buffer>()

/**
 * The key alone decides whether a picture is rendered again: on a hit the svg callback is not even
 * called. So a key must name everything the drawing depends on, as "avatar 7" does, or a stale
 * picture comes back. Entries stay in the map for as long as the process runs.
 */
async function draw(key: string, svg: () => string): Promise<Buffer> {
  let picture = drawn.get(key)
  if (!picture) {
    // The renderer is loaded at the first picture that is missing, so a service that draws nothing
    // does not pay for it.
    const { Resvg } = await import('@resvg/resvg-js')
    picture = new Resvg(svg()).render().asPng()
    drawn.set(key, picture)
  }
  return picture
}

/**
 * The remainder wraps a number of any size into the list, and the absolute value keeps the index
 * from going below zero: -7 with five choices picks index 2.
 */
const pick = (choices: readonly string[], number: number) => choices[Math.abs(number) % choices.length] ?? ''

const backs = ['#cdeeee', '#ffe3d3', '#dfe6fb', '#fbe7b5', '#e6def6']
const skins = ['#f2c9a5', '#e0a878', '#b97c50', '#8a5a3a', '#fad9bf']
const hairs = ['#3a2a22', '#6d4528', '#c08a3e', '#20242c', '#9aa0a6', '#8c3b22']
const shirts = ['#00b2b2', '#e2574c', '#2b3742', '#7a63c2', '#e09f1f']

export const drawAvatar = (number: number) =>
  draw(`avatar ${number}`, () => {
    // The factors keep skin, hair and shirt from moving in step with the background. Number 4
    // gives background 4, hair 4, skin 13 % 5 = 3 and shirt 8 % 5 = 3.
    const [skin, hair] = [pick(skins, number * 3 + 1), pick(hairs, number)]
    const long = number % 2 === 1
    // Later shapes cover earlier ones, so long hair comes before the shoulders and the face and
    // hangs behind them, while the fringe follows the face.
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="192" height="192">
      <rect width="96" height="96" fill="${pick(backs, number)}"/>
      ${long ? `<path d="M26 44c0-16 10-25 22-25s22 9 22 25v28H26z" fill="${hair}"/>` : ''}
      <path d="M12 100c0-20 15-29 36-29s36 9 36 29z" fill="${pick(shirts, number * 2)}"/>
      <path d="M40 58h16v14c0 5-16 5-16 0z" fill="${skin}"/>
      <ellipse cx="48" cy="45" rx="17" ry="20" fill="${skin}"/>
      <path d="M30 43c-1-16 8-23 18-23s19 7 18 23c-3-9-8-12-13-13-8 3-17 2-23 13z" fill="${hair}"/>
      <circle cx="41.500" cy="46" r="2" fill="#2b3742"/><circle cx="54.500" cy="46" r="2" fill="#2b3742"/>
      <path d="M42 54c3 4 9 4 12 0" fill="none" stroke="#2b3742" stroke-width="2" stroke-linecap="round"/>
    </svg>`
  })

/** A house with panels on its roof; the name decides about the colours. */
export const drawPicture = (name: string) =>
  draw(`picture ${name}`, () => {
    // The same name gets the same colours after a restart too. "AB" sums to 65 + 66 = 131, which
    // picks sky 131 % 3 = 2, roof 131 % 2 = 1 and, through the added 1, wall 132 % 3 = 0.
    const number = Array.from(name).reduce((sum, letter) => sum + letter.charCodeAt(0), 0)
    // Panels start 52 apart and are 44 wide at the top, so the six run from x 250 to 510 with gaps
    // of 8.
    const panels = [0, 1, 2, 3, 4, 5]
      .map(
        (index) =>
          `<path d="M${250 + index * 52} 190h44l12 66h-48z" fill="#22354d" stroke="#7f95b2" stroke-width="2"/>`,
      )
      .join('')
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 600" width="800" height="600">
      <rect width="800" height="600" fill="${pick(['#bfe3f5', '#f5d7bf', '#cfd9e2'], number)}"/>
      <circle cx="670" cy="110" r="46" fill="#fff3c4"/>
      <path d="M0 470c180-50 560-50 800 0v130H0z" fill="${pick(['#8db46c', '#a3b18a', '#79a06b'], number)}"/>
      <path d="M200 290h420v200H200z" fill="${pick(['#f4efe6', '#e2b08c', '#d9dde0'], number + 1)}"/>
      <path d="M230 165h360l70 135H160z" fill="${pick(['#9c4f3a', '#5b5f66'], number)}"/>${panels}
      <path d="M380 380h66v110h-66z" fill="#00b2b2"/><path d="M240 350h90v70h-90zM500 350h90v70h-90z" fill="#9fc4d6"/>
    </svg>`
  })
