import {renderInApp} from 'App/components/renderInApp';
import {stuffActions} from 'App/store/stuff';
import {act, screen} from '@testing-library/react-native';
import {LinkLoader} from './LinkLoader';

const SIGN = 'Загрузка';

test('while a link loads, the page where it was pressed shows a loader, but a page that opens meanwhile doesn’t', async () => {
  const {dispatch, store} = renderInApp(<LinkLoader />);
  act(() => void dispatch(stuffActions.openUrl('/sale/')));
  await screen.findByLabelText(SIGN);
  act(() => void dispatch(stuffActions.openUrlSuccess()));
  expect(screen.queryByLabelText(SIGN)).toBeNull();

  act(() => void dispatch(stuffActions.openUrl('/sale/')));
  screen.unmount();
  renderInApp(<LinkLoader />, {store});
  await expect(screen.findByLabelText(SIGN, {}, {timeout: 2000})).rejects.toThrow();
});
