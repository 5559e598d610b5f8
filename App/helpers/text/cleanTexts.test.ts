import {getViewedCounterText, removeSymbolsLeaveSpacesInText} from './cleanTexts';

test('numbers stay apart, whatever stands between them', () =>
  expect(removeSymbolsLeaveSpacesInText('17,25; 3-1\n42')).toBe('17 25  31\n42'));

test('keeps numbers with their words', () =>
  expect(getViewedCounterText('1 2 человека смотрят')).toBe('1\u00A02\u00A0человека смотрят'));
