const { setFlagsFromString } = require('node:v8');

/**
 * Has Node wait some fifteen times as long as usual before it optimises what runs often. It does so
 * on threads beside the program, which take more from the others than they save when all cores work.
 */
setFlagsFromString('--interrupt-budget=1000000');
