// Each of Jest's processes loads this. Once nothing is open any more, Node would free all memory piece by piece,
// which can take longer than the half second after which Jest warns of a process that doesn't exit.
process.once('beforeExit', () => process.exit());

module.exports = require('jest-circus/runner');
