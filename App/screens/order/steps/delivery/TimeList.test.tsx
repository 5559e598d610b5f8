import {press, renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen} from '@testing-library/react-native';
import {ScrollView} from 'react-native';
import {TimeList} from './TimeList';

const MORNING = {option: 0, title: 'с 09:00 до 12:00', time_group_id: 1};
const EVENING = {option: 1, title: 'с 18:00 до 21:00', time_group_id: 2};
const ANY_TIME = {option: 2, title: 'с 09:00 до 21:00'};

const GROUPS = [
  {id: 2, name: 'Вечер', title: 'Вечером', has_chips: true},
  {id: 3, name: 'Ночь', title: 'Ночью', has_chips: true},
  {id: 1, title: 'Утром'},
];

test('the list of delivery times has sticky headings, scrolls to a group when its chip is pressed, and closes when a time is chosen', async () => {
  const onChoose = jest.fn();
  const onHide = jest.fn();
  renderInApp(
    <TimeList
      hours={[ANY_TIME, MORNING, EVENING]}
      groups={GROUPS}
      chosen={MORNING}
      onChoose={onChoose}
      isVisible
      onHide={onHide}
    />,
  );
  const texts = await screen.findAllByText(/^(с \d|Вечер|Ночь|Утр)/);
  expect(texts.map(({props}) => [props.children].flat()[0])).toEqual([
    'Вечер',
    'Ночь',
    'Вечером',
    EVENING.title,
    'Утром',
    MORNING.title,
    ANY_TIME.title,
  ]);
  const list = screen.UNSAFE_getByType(ScrollView);
  expect(list.props.stickyHeaderIndices).toEqual([1, 3]);

  // "Ночь" has no time slots to scroll to.
  fireEvent(screen.getByLabelText('Вечером'), 'layout', {nativeEvent: {layout: {y: 100}}});
  await press('Ночь', 'Вечер');
  expect(list.instance.scrollTo.mock.calls).toEqual([[{y: 56, animated: true}]]);

  await press(EVENING.title);
  expect(onChoose.mock.calls).toEqual([[EVENING]]);
  expect(onHide).toHaveBeenCalledTimes(1);
});
