import {getViewedCounterText, removeSymbolsLeaveSpacesInText} from './cleanTexts';

test('in a list of numbers, commas and semicolons become spaces, and hyphens are removed', () =>
  expect(removeSymbolsLeaveSpacesInText('17,25; 3-1\n42')).toBe('17 25  31\n42'));

test('a number stays on the same line as the next word', () =>
  expect(getViewedCounterText('1 2 человека смотрят')).toBe('1\u00A02\u00A0человека смотрят'));
