/*
 * Checks that the visible SVG text follows the lines reported by the layout of the invisible text.
 */
import {renderInApp} from 'App/components/renderInApp';
import {Text as SvgText} from 'App/platform/pictures/svg';
import {fireEvent, screen} from '@testing-library/react-native';
import {GradientText} from './GradientText';

test('on phones, each line of a gradient text is rendered at its measured position', () => {
  const text = 'До конца распродажи осталось';
  renderInApp(<GradientText>{text}</GradientText>);
  const lines = [
    {text: 'До конца распродажи ', x: 0, y: 0, ascender: 22},
    {text: 'осталось', x: 60, y: 28, ascender: 22},
  ];
  fireEvent(screen.getByText(text), 'textLayout', {nativeEvent: {lines}});
  const filled = screen.UNSAFE_getAllByType(SvgText).map(({props}) => props);
  // SVG places text by its baseline, so `y` is the top of the line plus the ascender: 28 + 22 =
  // 50. The space at the line break is trimmed.
  expect(filled).toMatchObject([
    {children: 'До конца распродажи', x: 0, y: 22},
    {children: 'осталось', x: 60, y: 50},
  ]);
});
