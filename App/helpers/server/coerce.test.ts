import {filterCondition} from 'App/helpers/catalog/selectedFilters';
import {reverseDate} from 'App/helpers/dates/dates';
import {getPaymentsText} from 'App/helpers/delivery/deliveries';
import {getRawPhone} from 'App/helpers/user/phones';

test('text functions also accept numbers, and treat objects as empty strings', () => {
  expect(getRawPhone(79005550199)).toBe('79005550199');
  expect(reverseDate(JSON.parse('{}'))).toBe('');
  expect(getPaymentsText(JSON.parse('{}'))).toBe('');
  expect(filterCondition(JSON.parse('{"0": 1}'), 1)).toBe(false);
});
