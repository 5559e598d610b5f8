import {renderInApp} from 'App/components/renderInApp';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {useCartNewsSnackbar} from './useCartNewsSnackbar';

const News = ({news}: {news: string[]}) => {
  useCartNewsSnackbar(news, () => undefined);
  return null;
};

test('the message about late notices disappears when the user leaves the cart', () => {
  const draw = (isShown: boolean, ...news: string[]) => (
    <IsVisibleContext value={isShown}>
      <News news={news} />
    </IsVisibleContext>
  );
  const {rerender, store} = renderInApp(draw(true));
  const getMessage = () => store.getState().stuff.snackbarData?.message;
  rerender(draw(true, 'notices'));
  expect(getMessage()).toBe('В корзине есть важные сообщения');
  rerender(draw(false));
  expect(getMessage()).toBeUndefined();
});
