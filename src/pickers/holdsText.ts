/** The letters of Western and Central Europe that are no basic letter with a mark on it. */
const basicLetters: Readonly<Record<string, string>> = {
  æ: 'ae',
  ð: 'd',
  đ: 'd',
  ħ: 'h',
  ı: 'i',
  ĳ: 'ij',
  ĸ: 'k',
  ŀ: 'l',
  ł: 'l',
  ŉ: "'n",
  ŋ: 'n',
  ø: 'o',
  œ: 'oe',
  ß: 'ss',
  ſ: 's',
  ŧ: 't',
  þ: 'th',
}

const foldText = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[\u00df-\u017f]/g, (letter) => basicLetters[letter] ?? letter)

/** Whether a name holds the text, whatever the case and the accents of either. */
export const holdsText = (name: string, text: string) => foldText(name).includes(foldText(text))
