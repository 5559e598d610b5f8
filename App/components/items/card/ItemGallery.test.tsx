import type {ServerItem} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {ItemGallery} from './ItemGallery';

test('if the server sends an object instead of a list of photos, the gallery shows the main picture of the item', () => {
  const item = {id: 5, photos: {}, img: 'https://example.com/5.jpg'} as ServerItem;
  renderInApp(<ItemGallery item={item} listType="row" />);
  expect(screen.getByLabelText('Фото 1 из 1')).toBeTruthy();
});
