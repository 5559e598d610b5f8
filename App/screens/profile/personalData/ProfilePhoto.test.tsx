import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import {ProfilePhoto} from './ProfilePhoto';

jest.mock('App/platform/files/filePicker', () => ({
  isSendable: async () => true,
  pickPhotos: async () => [{uri: 'file:///new.jpg', width: 0, height: 0}],
  preparePhoto: async () => ({path: 'file:///new.jpg'}),
}));

test.each([
  {name: 'shows the new photo while it uploads', isOnline: true},
  {name: 'doesn’t show the new photo if the user is offline', isOnline: false},
])('the profile $name', async ({isOnline}) => {
  const {store} = startTestStore({});
  renderInApp(
    <>
      <ProfilePhoto user={{id: 1, name: 'Анна'} as never} />
      <SwipeModal />
    </>,
    {store},
  );
  act(() => void store.dispatch(stuffActions.saveConnectionStatus(isOnline)));
  await press('Загрузить фото', 'Выбрать из галереи');
  expect(JSON.stringify(screen.toJSON()).includes('file:///new.jpg')).toBe(isOnline);
});
