import { defineConfig } from 'oxlint'

// All of these work in the browser and under Node, where the app is tried, and are missing on a phone.
const message = 'A phone lacks this. Do without it, or put it into a .web twin in src/platform.'
const browserGlobals = [
  ...['window', 'document', 'navigator', 'location', 'history', 'localStorage', 'sessionStorage', 'indexedDB'],
  ...['crypto', 'matchMedia', 'addEventListener', 'removeEventListener', 'HTMLElement', 'Iterator'],
]
const missingMembers = {
  Array: ['fromAsync'],
  Intl: ['DisplayNames', 'DurationFormat', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'],
  Map: ['groupBy'],
  Object: ['groupBy'],
}
const missingMethods = ['toSorted', 'formatToParts', 'formatRange', 'throwIfAborted']

export default defineConfig({
  plugins: ['typescript', 'react', 'import', 'promise'],
  jsPlugins: ['./scripts/lint-layers.mjs'],
  categories: { correctness: 'error' },
  options: { typeAware: true },
  ignorePatterns: ['dist', 'dist-*', 'android', 'ios'],
  rules: {
    'react/exhaustive-deps': 'error',
    'react/rules-of-hooks': 'error',
    'typescript/no-floating-promises': 'error',
    'typescript/no-misused-promises': ['error', { checksVoidReturn: { attributes: false } }],
    'typescript/switch-exhaustiveness-check': ['error', { considerDefaultExhaustiveForUnions: true }],
    'typescript/no-explicit-any': 'error',
    'import/no-cycle': 'error',
  },
  overrides: [
    // Plain scripts have no types that would show a list of texts.
    { files: ['**/*.mjs'], rules: { 'typescript/require-array-sort-compare': 'off' } },
    // Playwright hands a fixture on by a function called `use`, which is no hook.
    { files: ['journeys/**', 'phone/**'], rules: { 'react/rules-of-hooks': 'off' } },
    // A test may put together whatever it needs.
    { files: ['src/**'], excludeFiles: ['**/*.test.*'], rules: { 'layers/imports': 'error' } },
    {
      files: ['src/**'],
      excludeFiles: ['**/*.test.*', '**/*.web.*'],
      rules: {
        'no-restricted-globals': ['error', ...browserGlobals.map((name) => ({ name, message }))],
        'no-restricted-properties': [
          'error',
          ...Object.entries(missingMembers).flatMap(([object, members]) =>
            members.map((property) => ({ object, property, message })),
          ),
          ...missingMethods.map((property) => ({ property, message })),
        ],
      },
    },
  ],
})
