import {renderInApp} from 'App/components/renderInApp';
import {ShownOnScreen} from 'App/helpers/hooks/useIsScreenInSight';
import {useLateNews} from './useLateNews';

const News = ({news}: {news: string[]}) => {
  useLateNews(news, () => undefined);
  return null;
};

test('the message that leads to what has come late stays in the cart', () => {
  const draw = (isShown: boolean, ...news: string[]) => (
    <ShownOnScreen value={isShown}>
      <News news={news} />
    </ShownOnScreen>
  );
  const {rerender, store} = renderInApp(draw(true));
  const getMessage = () => store.getState().stuff.snackbarData?.message;
  rerender(draw(true, 'notices'));
  expect(getMessage()).toBe('В корзине есть важные сообщения');
  rerender(draw(false));
  expect(getMessage()).toBeUndefined();
});
