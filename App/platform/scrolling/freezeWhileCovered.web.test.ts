import {renderHook} from '@testing-library/react-native';
import {useFreezeWhileCovered} from './freezeWhileCovered.web';

const mockFocus = {current: true};
jest.mock('@react-navigation/native', () => ({useIsFocused: () => mockFocus.current}));

test('a list that another page covers shows its new rows only when it is visible again', () => {
  const {result, rerender} = renderHook(useFreezeWhileCovered<string>, {initialProps: 'before'});
  const getVisibleRows = (isFocused: boolean, rows: string) => {
    mockFocus.current = isFocused;
    rerender(rows);
    return result.current;
  };
  expect(getVisibleRows(true, 'seen')).toBe('seen');
  expect(getVisibleRows(false, 'after')).toBe('seen');
  expect(getVisibleRows(true, 'after')).toBe('after');
});
