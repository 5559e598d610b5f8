import type {CatalogFilter} from 'App/api/records/filters';
import {renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen} from '@testing-library/react-native';
import {RangeWithSlider} from './RangeWithSlider';

const price: CatalogFilter = {
  key: 'price',
  name: 'Цена',
  class_name: 'Range',
  values: [{min: {value: 9}, max: {value: 920}}],
  ranges: [
    {id: 1, name: 'до 200', value: [-1, 200], selectable: true},
    {id: 2, name: 'Любая', value: [9, 920], selectable: true},
  ],
};

/** Filter that the server has already limited to a range. */
const limited: CatalogFilter = {
  ...price,
  values: [{min: {value: 9, selected: 100}, max: {value: 920, selected: 200}}],
};

const open = (chosen: unknown, filter = price) => {
  const onChange = jest.fn();
  renderInApp(<RangeWithSlider filter={filter} chosen={chosen} onChange={onChange} />);
  return {
    onChange,
    type: (testID: string, text: string) => {
      const field = screen.getByTestId(testID);
      fireEvent(field, 'focus');
      fireEvent.changeText(field, text);
      fireEvent(field, 'blur');
    },
  };
};

const [from, to] = ['minPriceTextInput', 'maxPriceTextInput'];

test.each([
  {
    name: 'a typed start below the minimum becomes the minimum',
    chosen: [100, 500],
    field: from,
    text: '5',
    changes: [[9, 500]],
  },
  {
    name: 'a typed start above the maximum becomes the maximum',
    chosen: undefined,
    field: from,
    text: '1000',
    changes: [[920, 920]],
  },
  {
    name: 'a typed end below the start becomes the start',
    chosen: [200, 920],
    field: to,
    text: '100',
    changes: [[200, 200]],
  },
  {
    name: 'an empty end becomes the maximum',
    chosen: [200, 500],
    field: to,
    text: '',
    changes: [[200, 920]],
  },
  {
    name: 'a typed text that results in the old range changes nothing',
    chosen: [-1, 200],
    field: from,
    text: '1,5 ₽',
    changes: [],
  },
  {
    name: 'a typed range from the minimum to the maximum clears the filter',
    chosen: [9, 500],
    field: to,
    text: '99999',
    changes: [undefined],
  },
  {
    name: 'a typed start keeps the end that the server has selected',
    chosen: undefined,
    filter: limited,
    field: from,
    text: '150',
    changes: [[150, 200]],
  },
])('in a price filter, $name', ({chosen, filter, field, text, changes}) => {
  const {onChange, type} = open(chosen, filter);
  type(field, text);
  expect(onChange.mock.calls).toEqual(changes.map(change => [change]));
});

test('a preset range without a lower limit sets only the upper limit, and the preset for all prices clears the filter', () => {
  const {onChange} = open([100, 500]);
  fireEvent.press(screen.getByText(/^до 200/));
  fireEvent.press(screen.getByText(/^Любая/));
  expect(onChange.mock.calls).toEqual([[[-1, 200]], [undefined]]);
});

test('with `is_auto_slider`, the range is sent as strings with a "_" between them', () => {
  const {onChange, type} = open(['100', '_', '500'], {...price, is_auto_slider: true});
  type(from, '200');
  expect(onChange).toHaveBeenCalledWith(['200', '_', '500']);
});
