/*
 * Builds the icons for orders, wishes, delivery, discounts and product categories. Those that need
 * one colour in a single path are plain descriptions, while the function form serves icons that
 * use the colour twice or choose it by mode. Path data used by two drawings is kept in a constant,
 * so an edit to OPEN_BAG or ROSETTE changes both of its users.
 */
import {Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {Gradient, glyph, MENU_GREY} from './glyph';

// Bag with space for a symbol at the bottom right.
const OPEN_BAG =
  'M19.8 12.5L19.5 9.37A1.5 1.5 0 0 0 18 8H6a1.5 1.5 0 0 0-1.5 1.37L3.61 19.82A2 2 0 0 0 5.6 22H12M8 11.5V6a4 4 0 0 1 8 0v5.5';

/**
 * The cross can be appended directly because it begins with an absolute M. A relative m would
 * start from the end of the bag's handle, and the cross would move along with any change to
 * OPEN_BAG.
 */
export const BagCross = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.grey24,
  lines: `${OPEN_BAG}M16 16.5l5 5M21 16.5l-5 5`,
  testID: 'bagCross',
});

export const GoodsOrderCounter = glyph({
  takes: ['color'],
  color: MENU_GREY,
  lines: `${OPEN_BAG}M15 19.5l2.25 2.25 4.75-5`,
});

/**
 * The large bag's outline stops at 17.7 9.5 and 8.5 21, so the small bag in front has the lower
 * right corner to itself.
 */
export const BagWish = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.grey38,
  lines:
    'M17.7 9.5l-.1-1.13A1.5 1.5 0 0 0 16.1 7H4.9a1.5 1.5 0 0 0-1.5 1.37L2.51 18.82A2 2 0 0 0 4.5 21H8.5M6.5 10V5.5a4 4 0 0 1 8 0V7M13.5 15.5h7l.75 6.5h-8.5zM15.25 15.25V14a1.75 1.75 0 0 1 3.5 0v1.25',
});

/**
 * The heart is two open pieces, with gaps where the slash from the upper left to the lower right
 * passes between them.
 */
export const WishRemove = glyph({
  takes: ['color', 'style'],
  width: 22,
  height: 19,
  color: Colors.grey100,
  lines:
    'M9.73 3.41a4.73 4.73 0 0 1 .94 .8 .48 .48 0 0 0 .7 0 4.72 4.72 0 0 1 8.25 3.16c0 1.61-.86 2.89-1.88 4M15.29 13.79l-2.97 2.88a1.72 1.72 0 0 1-2.58 .02l-4.74-4.59c-1.29-1.29-2.58-2.75-2.58-4.73a4.73 4.73 0 0 1 2.36-4.09M2.42 .92l17.2 17.2',
  testID: 'wishRemove',
});

/**
 * The colour is needed twice, as the stroke of the tag and as the fill of the heart, so the
 * default is set in the function's parameters where both can read it.
 */
export const WaitingListCounter = glyph(({color = Colors.grey38}) => ({
  color,
  lines:
    'M12.59 2.59a2 2 0 0 0-1.42-.59h-7.17a2 2 0 0 0-2 2v7.17a2 2 0 0 0 .59 1.42l8.7 8.7a2.43 2.43 0 0 0 3.42 0l6.58-6.58a2.43 2.43 0 0 0 0-3.42z',
  art: (
    <Path
      d="M6.34 9.79a2.31 2.31 0 0 1 4.03-1.54 .24 .24 0 0 0 .34 0 2.31 2.31 0 0 1 4.03 1.54c0 .96-.63 1.68-1.26 2.31l-2.31 2.23a.84 .84 0 0 1-1.26 .01l-2.31-2.24c-.63-.63-1.26-1.34-1.26-2.31"
      fill={color}
    />
  ),
}));

/**
 * Dark mode outranks a passed color and gives white. The viewBox starts at -1 -0.5 and measures 26
 * by 25, which adds a margin of 1 at the sides and 0.5 at the top and bottom of a 24 unit drawing.
 */
export const Box = glyph(({color = Colors.grey100, isDarkMode, style}) => ({
  style,
  viewBox: '-1 -0.5 26 25',
  color: isDarkMode ? Colors.white : color,
  lines:
    'M11 21.73a2 2 0 0 0 2 0l7-4a2 2 0 0 0 1-1.73v-8a2 2 0 0 0-1-1.73l-7-4a2 2 0 0 0-2 0l-7 4a2 2 0 0 0-1 1.73v8a2 2 0 0 0 1 1.73zM12 22v-10M7.5 4.27l9 5.15',
  testID: 'boxIcon',
}));

export const Trolley = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M2.05 2.05l1.1-.03a1 1 0 0 1 1.01 .82l2.69 14.34a1 1 0 0 0 .98 .82h10.17M4.56 5h16.44a1 1 0 0 1 .98 1.2l-1.03 6.23a2 2 0 0 1-1.99 1.57h-12.71M16 20a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM6 20a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
});

/**
 * The notches in the ticket are half circles: the ends are 6 apart with radius 3, and the sweep
 * flag bends both inwards.
 */
export const Percent = glyph({
  takes: ['color'],
  color: MENU_GREY,
  lines:
    'M2 9a3 3 0 1 1 0 6v2a2 2 0 0 0 2 2h16a2 2 0 0 0 2-2v-2a3 3 0 1 1 0-6v-2a2 2 0 0 0-2-2h-16a2 2 0 0 0-2 2zM9 9h.01M15 9l-6 6M15 15h.01',
});

/**
 * Eight arcs of radius 5.2 lead back to the starting point, so the outline closes without a z.
 */
const ROSETTE =
  'M4.41 10.61a5.2 5.2 0 0 1 6.21-6.2 5.2 5.2 0 0 1 8.76 0 5.2 5.2 0 0 1 6.22 6.21 5.2 5.2 0 0 1 0 8.76 5.2 5.2 0 0 1-6.21 6.22 5.2 5.2 0 0 1-8.77 0 5.2 5.2 0 0 1-6.21-6.21 5.2 5.2 0 0 1 0-8.78';

/**
 * The rosette is drawn either through shape in one colour or through the gradient, never both. The
 * first stop at 0.5 keeps color solid as far as the centre, 15 15, and from there it fades to
 * white at 30 30. With isGradient set and no color, neither rosette appears and just the white
 * percent sign is left. That sign comes last in art so that the gradient can't cover it.
 */
export const Sale = glyph(({color, isGradient}) => ({
  size: 30,
  color,
  shape: isGradient ? undefined : ROSETTE,
  art: (
    <>
      {isGradient && color && (
        <Gradient
          from={[0, 0]}
          to={[30, 30]}
          stops={[
            [0.5, color],
            [1, '#FFFFFF'],
          ]}
        >
          {paint => <Path d={ROSETTE} fill={paint} />}
        </Gradient>
      )}
      <Path
        d="M18.75 11.25l-7.5 7.5M11.25 11.25h.01M18.75 18.75h.01"
        stroke="#fff"
        strokeWidth={2.5}
      />
    </>
  ),
}));

export const MatureSwitcher = glyph({
  viewBox: '0 0 24 24',
  color: Colors.grey100,
  darkColor: Colors.white,
  lines:
    'M2 7a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM6 11v9M3 16.5h6M12 16a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM18.9 13.1L22 10M18 10h4v4',
});

export const Hanger = glyph({
  takes: ['color', 'size'],
  viewBox: '0 0 24 24',
  color: Colors.grey87,
  lines:
    'M9.25 6.25a2.75 2.75 0 1 1 4 2.45c-.8.42-1.25 1-1.25 1.9v.4M12 11l9.1 5.8A1.5 1.5 0 0 1 20.3 19.5H3.7a1.5 1.5 0 0 1-.8-2.7z',
});

/**
 * The body's outline breaks off at x 5 and x 19, and a separate line joins 9 to 15, so that no
 * line runs through the wheels.
 */
export const Car = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M19 17h2c.6 0 1-.4 1-1v-3c0-.9-.7-1.7-1.5-1.9-1.8-.5-4.5-1.1-4.5-1.1s-1.3-1.4-2.2-2.3c-.5-.4-1.1-.7-1.8-.7h-7c-.6 0-1.1 .4-1.4 .9l-1.4 2.9a3.7 3.7 0 0 0-.2 1.2v4c0 .6 .4 1 1 1h2M5 17a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM9 17h6M15 17a2 2 0 1 0 4 0 2 2 0 1 0-4 0z',
});

export const Drill = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines:
    'M10 18a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1h-5a3 3 0 0 1-3-3 1 1 0 0 1 1-1zM13 10h-9a2 2 0 0 1-2-2v-4a2 2 0 0 1 2-2h9a1 1 0 0 1 1 1v6a1 1 0 0 1-1 1l-.81 3.24a1 1 0 0 1-.97 .76h-3.22M14 4h3a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1h-3M18 6h4M5 10l-2 8M7 18l2-8',
});

/**
 * The size equals the viewBox, so the line width of 1.25 is drawn unscaled. The line at x 4.08
 * sets the cuff apart from the hand.
 */
export const HandWithFinger = glyph({
  takes: ['color', 'style'],
  size: 14,
  viewBox: '0 0 14 14',
  color: Colors.grey38,
  lines:
    'M8.75 3.43l-.58 2.4h3.4a1.17 1.17 0 0 1 1.12 1.5l-1.36 4.66a1.17 1.17 0 0 1-1.12 .84h-7.88a1.17 1.17 0 0 1-1.16-1.16v-4.67a1.17 1.17 0 0 1 1.16-1.17h1.61a1.17 1.17 0 0 0 1.05-.64l2.01-4.02a1.83 1.83 0 0 1 1.75 2.26M4.08 5.83v7',
  lineWidth: 1.25,
  testID: 'handWithFinger',
});
