import {renderInApp} from 'App/components/renderInApp';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {fireEvent, screen} from '@testing-library/react-native';
import {OrderCardPhotoRow} from './OrderCardPhotoRow';

test.each([
  {
    name: "if the photos of an order don't fit into their row, the last tile counts the hidden items",
    space: 'four',
    width: 336,
    goods: 5,
    photos: 5,
    shown: 3,
    others: '+2',
  },
  {
    name: "the last tile of an order's photos counts hidden photos and items without a photo",
    space: 'five',
    width: 342,
    goods: 9,
    photos: 5,
    shown: 4,
    others: '+5',
  },
  {
    name: 'if every item of an order has a photo and all photos fit into the row, no tile counts other items',
    space: 'four',
    width: 272,
    goods: 4,
    photos: 4,
    shown: 4,
    others: null,
  },
  {
    name: 'if all photos of an order fit into their row, the last tile counts the items without a photo',
    space: 'four',
    width: 336,
    goods: 6,
    photos: 2,
    shown: 2,
    others: '+4',
  },
])('$name', row => {
  const photoList = Array.from({length: row.photos}, (_, i) => `https://tavimart.ru/${i}.jpg`);
  renderInApp(<OrderCardPhotoRow photoList={photoList} count={row.goods} imageSize={62} />);
  // Before the row is measured, no photo loads, because it may not fit.
  expect(screen.UNSAFE_queryAllByType(ImageWithErrorHandler)).toHaveLength(0);
  fireEvent(screen.getByTestId('orderPhotos'), 'layout', {
    nativeEvent: {layout: {width: row.width}},
  });
  expect(screen.UNSAFE_getAllByType(ImageWithErrorHandler)).toHaveLength(row.shown);
  expect(screen.queryByText(/Ещё/)?.props.children ?? null).toBe(
    row.others && `Ещё\n${row.others}`,
  );
});
