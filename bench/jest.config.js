const { projects } = require('../jest.config')

/** Measurements of single pieces of the app, run like its logic tests. */
module.exports = {
  ...projects[0],
  displayName: 'bench',
  rootDir: '..',
  testMatch: ['<rootDir>/bench/logic/*.bench.ts'],
}
