import {toLargeRendition} from './photos';

test.each([
  [
    'has the large size in the file name, but not in the query',
    'https://example.com/1/700.jpg?r=700.jpg',
    'https://example.com/1/1600.jpg?r=700.jpg',
  ],
  [
    'stays unchanged if the file name only ends with a size',
    'https://example.com/1/x1700.jpg',
    'https://example.com/1/x1700.jpg',
  ],
  [
    'stays unchanged if only a folder is named like a size',
    'https://example.com/700.jpg/140.jpg',
    'https://example.com/700.jpg/140.jpg',
  ],
])('the URL of a large photo %s', (_, address, large) => {
  expect(toLargeRendition(address)).toBe(large);
});
