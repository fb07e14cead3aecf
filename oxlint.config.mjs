import { defineConfig } from 'oxlint'

// The folders of src/, top to bottom: a file imports from folders above its own and from its own.
const layers = [
  'platform',
  'localisation',
  'core',
  'records',
  'ui',
  'forms',
  'pickers',
  'extensions',
  'features',
  'shell',
]

const imports = (folders) => `^(@/|(\\.\\./)+)(${folders.join('|')})(/|$)`

const rootIsClosed = {
  regex: '^(@/|(\\.\\./)+)core/root(/|$)',
  message:
    'core/root/ brings all areas together and is imported by index.ts and the root component only. What several areas need belongs in core/.',
  allowTypeImports: true,
}

const deviceLibraries = {
  // Fonts are part of the look.
  group: ['expo-*', '!expo-font', '@sentry/**', '@react-native-async-storage/**', '@react-native-community/**'],
  message: 'Only src/platform/ imports device libraries. Give the capability a file there, with a .web twin.',
}

const layerRules = layers.map((layer, place) => {
  const below = layers.slice(place + 1)
  const patterns = [layer === 'shell' ? null : rootIsClosed, layer === 'platform' ? null : deviceLibraries]
  if (below.length > 0)
    patterns.push({
      regex: imports(below),
      message: `src/${layer}/ imports only from folders above it: ${layers.slice(0, place).join(', ') || 'none'}. What both need belongs in the higher folder.`,
      allowTypeImports: true,
    })
  if (layer === 'features')
    patterns.push({
      group: ['@/features/**', '!@/features/**/actions', '!@/features/**/selectors', '!@/features/**/types'],
      message:
        "Of another feature only actions.ts, selectors.ts and types.ts may be imported. Within a feature, import with './' or '../'.",
      allowTypeImports: true,
    })
  return {
    files: [`src/${layer}/**`],
    excludeFiles: ['**/*.test.*', 'src/core/root/**'],
    rules: { 'typescript/no-restricted-imports': ['error', { patterns: patterns.filter(Boolean) }] },
  }
})

export default defineConfig({
  plugins: ['typescript', 'react', 'import', 'promise'],
  categories: { correctness: 'error' },
  options: { typeAware: true },
  ignorePatterns: ['dist*', 'android', 'ios'],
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
    { files: ['journeys/**'], rules: { 'react/rules-of-hooks': 'off' } },
    ...layerRules,
  ],
})
