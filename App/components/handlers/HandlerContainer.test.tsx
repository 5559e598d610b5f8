import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {startTestStore} from 'App/workers/testStore';
import {waitFor} from '@testing-library/react-native';
import {HandlerContainer} from './HandlerContainer';
import {getHandlers} from './handlersHandle';

test('if the user leaves the page while the code of the handlers loads, the handlers show toasts, but open no sheets', async () => {
  let key = 'home';
  setInstance({getCurrentRoute: () => ({key})} as never);
  const {store, types} = startTestStore({});
  renderInApp(<HandlerContainer />, {store});
  getHandlers()?.('modal', {type: 'ColorScheme'});
  getHandlers()?.('systemToast', {text: 'Готово'});
  key = 'cart';
  await waitFor(() => expect(types()).toContain('SHOW_TOAST_MESSAGE'));
  expect(types()).not.toContain('SHOW_SWIPE_MODAL');
  setInstance();
});
