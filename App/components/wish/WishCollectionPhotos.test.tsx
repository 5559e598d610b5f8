import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {WishCollectionPhotos} from './WishCollectionPhotos';

test('the picture of an item goes with it, also where another one has the same', () => {
  const [cup, plate] = ['https://tavimart.ru/cup.jpg', 'https://tavimart.ru/plate.jpg'];
  const {rerender} = renderInApp(<WishCollectionPhotos photos={[cup, cup, plate]} />);
  rerender(<WishCollectionPhotos photos={[plate]} />);
  // What React has lost sight of is still drawn, but found by no query.
  expect(JSON.stringify(screen.toJSON())).not.toContain(cup);
});
