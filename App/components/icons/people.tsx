/*
 * Builds the icons for people, contact details, messages and help. Nearly all are a single stroked
 * path, with figures behind or beside a symbol left unfinished so that the lines don't collide.
 * Icons that set darkColor pair it with color instead of listing color under takes. The speech
 * bubbles share one outline in several copies, so a change to its form has to be repeated in each.
 */
import {Colors} from 'App/theme/Colors';
import {glyph, MENU_GREY} from './glyph';
import {PERSON} from './index';

/**
 * Also spelled out at the start of ReviewCounter's path, which adds three dots to it.
 */
const OPEN_BUBBLE =
  'M22 17a2 2 0 0 1-2 2h-13.17a2 2 0 0 0-1.42 .59l-2.2 2.2a.71 .71 0 0 1-1.21-.5v-16.29a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2z';

/**
 * PERSON is read as soon as this module is evaluated, not at render time, so index must have set
 * it by then. Take care with the import order if index also loads this module.
 */
export const PersonalData = glyph({
  size: 22,
  viewBox: '0 0 24 24',
  color: Colors.grey87,
  darkColor: Colors.white,
  lines: PERSON,
});

/**
 * The shoulder arc ends at about 12 12.6 instead of completing its half circle, which leaves the
 * right side free for the question mark.
 */
export const UnknownPerson = glyph({
  takes: ['color', 'style'],
  width: 21,
  height: 22,
  viewBox: '0 0 21 22',
  color: Colors.grey100,
  lines:
    'M17.99 20h.01M18 16.5c.5-1 2-1 2-2.5a2 2 0 0 0-2-2 2.5 2.5 0 0 0-2 1M1 20a8 8 0 0 1 11.02-7.41M4 7a5 5 0 1 0 10 0 5 5 0 1 0-10 0z',
});

export const Persons = glyph({
  takes: ['color', 'style'],
  width: 23,
  height: 22,
  viewBox: '0 0 23 22',
  color: Colors.grey100,
  lines:
    'M17.5 20a8 8 0 0 0-16 0M4.5 7a5 5 0 1 0 10 0 5 5 0 1 0-10 0zM21.5 19c0-3.37-2-6.5-4-8a5 5 0 0 0-.45-8.3',
});

/**
 * Same figures as in Persons, moved by 0.5 to the right and 1 down to sit in a 24 unit square.
 */
export const JPCounter = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.grey38,
  lines:
    'M18 21a8 8 0 0 0-16 0M5 8a5 5 0 1 0 10 0 5 5 0 1 0-10 0zM22 20c0-3.37-2-6.5-4-8a5 5 0 0 0-.45-8.3',
});

export const PersonWithCurrency = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M5.5 7.5a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM2 21a8 8 0 0 1 9-7.94M16 22v-9h2.75a2.5 2.5 0 0 1 0 5H14M14 20.25h4.5',
});

/**
 * Drawn in 20 units and shown at 22, a scale of 1.1, so the line width of 1.8 comes out at about
 * 2.
 */
export const Contacts = glyph({
  takes: ['color'],
  size: 22,
  viewBox: '0 0 20 20',
  color: Colors.grey38,
  lines:
    'M5 1h12a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-12a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2zM1 5.5h4M1 10h4M1 14.5h4M9.25 7.75a2.25 2.25 0 1 0 4.5 0 2.25 2.25 0 1 0-4.5 0zM7.75 15a3.75 3.75 0 0 1 7.5 0',
  lineWidth: 1.8,
});

export const Mail = glyph({
  takes: ['color', 'size'],
  viewBox: '0 0 24 24',
  color: Colors.grey38,
  lines:
    'M22 7l-8.99 5.73a2 2 0 0 1-2.01 0l-9-5.73M4 4h16a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2z',
  testID: 'mail',
});

export const Phone = glyph({
  takes: ['color', 'size'],
  viewBox: '0 0 24 24',
  color: Colors.grey38,
  lines:
    'M13.83 16.57a1 1 0 0 0 1.22-.3l.35-.47a2 2 0 0 1 1.6-.8h3a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2 18 18 0 0 1-18-18 2 2 0 0 1 2-2h3a2 2 0 0 1 2 2v3a2 2 0 0 1-.8 1.6l-.47 .35a1 1 0 0 0-.29 1.23 14 14 0 0 0 6.39 6.39',
  testID: 'phone',
});

export const ProfileMobile = glyph({
  takes: ['color'],
  size: 19,
  viewBox: '0 0 24 24',
  color: Colors.white,
  lines: 'M8 2h8a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2h-8a2 2 0 0 1-2-2v-16a2 2 0 0 1 2-2zM12 18h.01',
  testID: 'profileMobile',
});

export const Message = glyph({
  takes: ['color', 'size', 'style'],
  size: 32,
  shape:
    'M2 1h8a1.5 1.5 0 0 1 1.5 1.5V8A1.5 1.5 0 0 1 10 9.5H5.2l-2.3 1.9A.85.85 0 0 1 1.5 10.75V9.4A1.5 1.5 0 0 1 .5 8V2.5A1.5 1.5 0 0 1 2 1z',
});

/**
 * The two variants use different units. The outline goes in lines without a size of its own, while
 * the filled bubble is the same form scaled by 0.72 for a 16 unit box: the bottom edge of 13.17
 * becomes 9.48. Swapping the paths without changing the size would break the fit.
 */
export const SpeechBubble = glyph(({color = MENU_GREY, withoutFill}) =>
  withoutFill
    ? {color, lines: OPEN_BUBBLE}
    : {
        size: 16,
        color,
        shape:
          'M15.2 11.34a1.44 1.44 0 0 1-1.44 1.44h-9.48a1.44 1.44 0 0 0-1.02 .42l-1.59 1.59a.51 .51 0 0 1-.87-.36v-11.73a1.44 1.44 0 0 1 1.44-1.44h11.52a1.44 1.44 0 0 1 1.44 1.44z',
      },
);

export const ReviewCounter = glyph({
  takes: ['color'],
  color: Colors.grey38,
  lines:
    'M22 17a2 2 0 0 1-2 2h-13.17a2 2 0 0 0-1.42 .59l-2.2 2.2a.71 .71 0 0 1-1.21-.5v-16.29a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2zM12 11h.01M16 11h.01M8 11h.01',
});

/**
 * The bubble sits half a unit lower than OPEN_BUBBLE, in line with the height of 25.
 */
export const AddComment = glyph({
  height: 25,
  color: Colors.grey87,
  darkColor: Colors.white,
  lines:
    'M22 17.5a2 2 0 0 1-2 2h-13.17a2 2 0 0 0-1.42 .59l-2.2 2.2a.71 .71 0 0 1-1.21-.5v-16.29a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2zM12 8.5v6M9 11.5h6',
  testID: 'addComment',
});

/**
 * The spine runs from 5 to 21 because the inner page edges meet at 12 5 and 12 21.
 */
export const CustomerHelp = glyph({
  color: Colors.grey87,
  darkColor: Colors.white,
  lines:
    'M12 5v16M20 19a2 2 0 0 0 2-2v-12a2 2 0 0 0-2-2l-4 0a5 5 0 0 0-4 2 5 5 0 0 0-4-2h-4a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h4a5 5 0 0 1 4 2 5 5 0 0 1 4-2z',
});
