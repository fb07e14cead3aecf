// West of UTC, a day that is read as midnight UTC falls on the day before: there, mistakes with days show.
process.env.TZ = 'America/Los_Angeles'

// Packages shipped as ES modules or untranspiled; the names are beginnings.
const modern =
  'react-native|@react-native|expo|@expo|@react-navigation|@sentry|@gorhom|react-redux|redux|@redux-saga|immutable|reselect'

module.exports = {
  // The first test of a file compiles the screens that it draws, which takes long on a busy machine.
  testTimeout: 60_000,
  projects: [
    {
      displayName: 'logic',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/src/**/*.test.ts', '<rootDir>/service/**/*.test.ts'],
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
      transform: {
        '\\.[jt]sx?$': ['@swc/jest', { jsc: { target: 'es2022', parser: { syntax: 'typescript', tsx: true } } }],
      },
      moduleFileExtensions: ['web.ts', 'web.tsx', 'ts', 'tsx', 'js', 'jsx', 'json', 'node'],
    },
    {
      displayName: 'screens',
      preset: 'jest-expo/android',
      resolver: 'react-native-worklets/jest/resolver',
      setupFiles: ['<rootDir>/scripts/jest-setup.ts'],
      testMatch: ['<rootDir>/src/**/*.test.tsx'],
      transformIgnorePatterns: [`/node_modules/(?!(${modern}))`],
    },
  ],
}
