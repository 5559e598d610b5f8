import {toLargeRendition} from './photos';

test.each([
  ['https://example.com/1/700.jpg?r=700.jpg', 'https://example.com/1/1600.jpg?r=700.jpg'],
  ['https://example.com/1/x1700.jpg', 'https://example.com/1/x1700.jpg'],
  ['https://example.com/700.jpg/140.jpg', 'https://example.com/700.jpg/140.jpg'],
])('the large version of %s is %s', (address, large) => {
  expect(toLargeRendition(address)).toBe(large);
});
