/** A phone's browser paints its own bar in the page's theme colour. */
export function setStatusBar({ color }: { color: string; style?: 'light' | 'dark' }) {
  let tag = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]')
  if (!tag) {
    tag = document.createElement('meta')
    tag.name = 'theme-color'
    document.head.append(tag)
  }
  tag.content = color
}
