/** Splits a text around the first place where the search text stands, whatever the letter case of either. */
export function splitAtMatch(text: string, search: string): readonly [string, string, string] | null {
  const wanted = search.toLowerCase().trim()
  // Compared place by place: the lower-case form of some letters is longer, so its positions are not those of the text.
  for (let start = 0; start + wanted.length <= text.length; start++) {
    const end = start + wanted.length
    const part = text.slice(start, end)
    if (part.toLowerCase() === wanted) return [text.slice(0, start), part, text.slice(end)]
  }
  return null
}
