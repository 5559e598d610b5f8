import {renderInApp} from 'App/components/renderInApp';
import {daDataActions} from 'App/store/daData';
import {fireEvent, screen} from '@testing-library/react-native';
import {AddressSearch} from './AddressSearch';

const STREET = {value: 'ул Мира', data: {street: 'Мира'}};
const HOUSE = {value: 'ул Мира, д 1', data: {street: 'Мира', house: '1'}};

test.each([
  {outcome: 'the first one is selected', found: [HOUSE, STREET], chosen: [[HOUSE]]},
  {
    outcome: 'the user must add a house number if the first one is only a street',
    found: [STREET, HOUSE],
    text: 'ул Мира, ',
    error: 'Ещё нужно ввести номер дома',
  },
  {outcome: 'the typed address is kept if nothing was found', found: [], unknown: [['мира']]},
])('when the suggestions for a submitted address load late, $outcome', testCase => {
  const {found, chosen = [], unknown = [], text = 'мира, ', error} = testCase;
  const onChoose = jest.fn();
  const onUnknown = jest.fn();
  const {dispatch} = renderInApp(
    <AddressSearch label="Адрес" onChoose={onChoose} onUnknown={onUnknown} />,
  );
  const field = screen.getByTestId('addressInput');
  fireEvent.changeText(field, 'мира, ');
  fireEvent(field, 'submitEditing', {nativeEvent: {text: 'мира, '}});
  expect(onUnknown).not.toHaveBeenCalled();
  dispatch(daDataActions.fullAddressSuggestionsSuccess(found));
  expect(onChoose.mock.calls).toEqual(chosen);
  expect(onUnknown.mock.calls).toEqual(unknown);
  expect(screen.getByTestId('addressInput').props.value).toBe(text);
  expect(screen.queryByText('Ещё нужно ввести номер дома')?.props.children).toBe(error);
});
