import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {WishCollectionPhotos} from './WishCollectionPhotos';

test('when two items with the same picture leave a collection, the picture disappears', () => {
  const [cup, plate] = ['https://tavimart.ru/cup.jpg', 'https://tavimart.ru/plate.jpg'];
  const {rerender} = renderInApp(<WishCollectionPhotos photos={[cup, cup, plate]} />);
  rerender(<WishCollectionPhotos photos={[plate]} />);
  // Check the output. If two pictures had the same key, an old picture could stay on screen, but
  // queries wouldn't find it.
  expect(JSON.stringify(screen.toJSON())).not.toContain(cup);
});
