import {getDeviceInfoForEMail} from './issueReport';

const city = {id: 5, name: 'Томск'};

test.each([
  [city, undefined, 'Томск (5)'],
  [{...city, is_detected: false}, undefined, 'Город не определен'],
  [{...city, is_detected: false}, {id: 1, settlement_id: 5}, 'Томск (5)'],
  [undefined, {id: 1, settlement_id: 5}, 'Город не определен'],
])('for the city %p and the user %p, reports the city as "%s"', (selectedCity, user, expected) =>
  expect(getDeviceInfoForEMail({location: {selectedCity}, user: {user}}).city).toBe(expected),
);
