import {getViewedCounterText, removeSymbolsLeaveSpacesInText} from './cleanTexts';

test('replaces commas and semicolons between numbers with spaces', () =>
  expect(removeSymbolsLeaveSpacesInText('17,25; 3-1\n42')).toBe('17 25  31\n42'));

test('keeps each number on one line with the next word', () =>
  expect(getViewedCounterText('1 2 человека смотрят')).toBe('1\u00A02\u00A0человека смотрят'));
