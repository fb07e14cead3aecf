import { defineConfig } from 'oxlint'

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
    { files: ['journeys/**'], rules: { 'react/rules-of-hooks': 'off' } },
    // A test may put together whatever it needs.
    { files: ['src/**'], excludeFiles: ['**/*.test.*'], rules: { 'layers/imports': 'error' } },
  ],
})
