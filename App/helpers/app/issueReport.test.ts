/*
 * Checks when an issue report names the selected city.
 */
import {getDeviceInfoForEMail} from './issueReport';

const city = {id: 5, name: 'Томск'};

// The first row has no `is_detected`, which counts as confirmed. In the third, `settlement_id`
// only confirms the guess: name and id still come from the selected city.
test.each([
  ['the selected city', city, undefined, 'Томск (5)'],
  [
    'no city if the app has only assumed one',
    {...city, is_detected: false},
    undefined,
    'Город не определен',
  ],
  [
    "the assumed city if the user's account contains a city",
    {...city, is_detected: false},
    {id: 1, settlement_id: 5},
    'Томск (5)',
  ],
  ['no city if none is selected', undefined, {id: 1, settlement_id: 5}, 'Город не определен'],
])('an issue report contains %s', (_, selectedCity, user, expected) =>
  expect(getDeviceInfoForEMail({location: {selectedCity}, user: {user}}).city).toBe(expected),
);
