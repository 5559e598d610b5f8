import {getInstance} from 'App/navigation/navigationHandle';
import {fireEvent, screen} from '@testing-library/react-native';
import {Alert, StyleSheet} from 'react-native';
import {startApp, tap} from './startApp';

test('a press on an open story reaches neither its text nor the links of other stories', async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  getInstance()?.navigate('Story', {screen: 'Story', params: {page: 2}});
  await screen.findByText('Игрушки, с которыми не скучно и взрослым.');
  // On Android, `pointerEvents` doesn't keep presses from a text, so set it on a view instead.
  const textsWithPointerEvents = screen.root.findAll(
    ({type, props}) => String(type) === 'Text' && !!StyleSheet.flatten(props.style)?.pointerEvents,
  );
  expect(textsWithPointerEvents).toEqual([]);
  // Open a story without a link. All links that the test finds then belong to hidden stories.
  await tap(screen.findByLabelText('Следующая история'));
  const links = screen.getAllByTestId('storyLink', {includeHiddenElements: true});
  links.forEach(link => {
    fireEvent.press(link);
  });
  await new Promise(resolve => setTimeout(resolve, 1000));
  expect(getInstance()?.getCurrentRoute()?.name).toBe('Story');
});

test('the buttons in the top bar of the cart ignore presses after scrolling has hidden the bar', async () => {
  const showAlert = jest.spyOn(Alert, 'alert').mockImplementation();
  startApp();
  await tap(screen.findByTestId('TabCart'));
  await screen.findAllByTestId('itemRowBlock-0');
  const toWish = screen.getByLabelText('Массовое добавление в избранное');
  fireEvent.press(toWish);
  expect(showAlert).toHaveBeenCalledTimes(1);
  for (const y of [0, 500]) {
    fireEvent.scroll(screen.getByTestId('cartList'), {nativeEvent: {contentOffset: {x: 0, y}}});
  }
  fireEvent.press(toWish);
  expect(showAlert).toHaveBeenCalledTimes(1);
});
