import {renderInApp} from 'App/components/renderInApp';
import {stuffActions} from 'App/store/stuff';
import {act, screen} from '@testing-library/react-native';
import {LinkLoader} from './LinkLoader';

const LOADER_LABEL = 'Загрузка';

test('while a link loads, the page where it was pressed shows a loader, but a page that opens meanwhile doesn’t', async () => {
  const {dispatch, store} = renderInApp(<LinkLoader />);
  act(() => void dispatch(stuffActions.openUrl('/sale/')));
  await screen.findByLabelText(LOADER_LABEL);
  act(() => void dispatch(stuffActions.openUrlSuccess()));
  expect(screen.queryByLabelText(LOADER_LABEL)).toBeNull();

  act(() => void dispatch(stuffActions.openUrl('/sale/')));
  screen.unmount();
  renderInApp(<LinkLoader />, {store});
  await expect(screen.findByLabelText(LOADER_LABEL, {}, {timeout: 2000})).rejects.toThrow();
});
