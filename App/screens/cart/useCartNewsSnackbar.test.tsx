import {renderInApp} from 'App/components/renderInApp';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {useCartNewsSnackbar} from './useCartNewsSnackbar';

const News = ({news}: {news: string[]}) => {
  useCartNewsSnackbar(news, () => undefined);
  return null;
};

test('the message about new notices in the cart disappears when the user leaves the cart', () => {
  const createScreen = (isShown: boolean, ...news: string[]) => (
    <IsVisibleContext value={isShown}>
      <News news={news} />
    </IsVisibleContext>
  );
  const {rerender, store} = renderInApp(createScreen(true));
  const getMessage = () => store.getState().stuff.snackbarData?.message;
  rerender(createScreen(true, 'notices'));
  expect(getMessage()).toBe('В корзине есть важные сообщения');
  rerender(createScreen(false));
  expect(getMessage()).toBeUndefined();
});
