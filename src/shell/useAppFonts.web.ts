/** The page asks for the fonts (`public/index.html`), and draws texts in the browser's own until they have come. */
export const useAppFonts = (): boolean => true
