/*
 * Compares `md5` with the digest that Node's crypto module computes for the same text.
 */
import {createHash} from 'node:crypto';
import {md5} from './md5';

// With the padding, 55 bytes still fit into one block, while 56 need a second one.
it.each(['', 'abc', 'Привет, мир', 'x'.repeat(55), 'x'.repeat(56), 'x'.repeat(1000)])(
  'sums up %j',
  text => expect(md5(text)).toBe(createHash('md5').update(text).digest('hex')),
);
