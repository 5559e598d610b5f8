/*
 * Builds the icons for list layouts, sorting, filtering and product variants by handing glyph a
 * description of each drawing. Fixed icons pass an object and list props such as color under
 * takes, while icons whose look is computed from props pass a function that returns the
 * description. In both forms lines and shape hold path data, and art holds ready elements that
 * carry their own colours.
 */
import {Line, Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {Clipped, glyph, MENU_GREY} from './glyph';

export const ViewRow = glyph({
  takes: ['color'],
  height: 23,
  viewBox: '0 0 24 24',
  color: Colors.black38,
  lines:
    'M4 3h5a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-5a1 1 0 0 1 1-1zM4 14h5a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-5a1 1 0 0 1 1-1zM14 4h7M14 9h7M14 15h7M14 20h7',
});

export const ViewCards = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.black38,
  lines:
    'M4 3h5a1 1 0 0 1 1 1v9a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-9a1 1 0 0 1 1-1zM15 3h5a1 1 0 0 1 1 1v9a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-9a1 1 0 0 1 1-1zM3 20h7M14 20h7',
});

/**
 * Under SVG's default centring, an 18 by 16 viewBox in an 18 by 24 box is drawn at scale 1, which
 * leaves 4 units free above and below the arrows.
 */
export const Sorts = glyph({
  takes: ['color', 'style'],
  width: 18,
  height: 24,
  viewBox: '0 0 18 16',
  color: Colors.grey87,
  lines: 'M5 14V2M1.5 5.5L5 2l3.5 3.5M13 2v12M9.5 10.5L13 14l3.5-3.5',
  testID: 'sortIcon',
});

/**
 * Each knob is two half-circle arcs, because a single arc that ends where it starts draws nothing.
 * The lines stop at the rims: the knob centred on x 17 with radius 3 meets its line at x 14.
 */
export const Filters = glyph({
  takes: ['color', 'width', 'height'],
  viewBox: '0 0 24 24',
  color: Colors.grey100,
  lines: 'M14 17h-9M19 7h-9M14 17a3 3 0 1 0 6 0 3 3 0 1 0-6 0zM4 7a3 3 0 1 0 6 0 3 3 0 1 0-6 0z',
  testID: 'filters',
});

export const List = glyph({
  takes: ['color'],
  color: Colors.grey87,
  lines: 'M3 5h.01M3 12h.01M3 19h.01M8 5h13M8 12h13M8 19h13',
});

export const CompareDelete = glyph({
  takes: ['color', 'style'],
  color: Colors.grey87,
  lines: 'M15 16l5 5M16 12h-13M16 5h-13M20 16l-5 5M3 19h8.5',
  testID: 'compareDeleteIcon',
});

/**
 * The tilted front card in art is stroked in MENU_GREY whatever color is passed; color goes to the
 * card behind it.
 */
export const Modifiers = glyph(({color = Colors.grey38, size = 16, style}) => ({
  size,
  style,
  viewBox: '0 0 16 16',
  color,
  shape:
    'M2.5 2h5A1.5 1.5 0 0 1 9 3.5v.6L5.6 5a1.5 1.5 0 0 0-1.07 1.83L6.4 13.9v.1H2.5A1.5 1.5 0 0 1 1 12.5v-9A1.5 1.5 0 0 1 2.5 2z',
  art: (
    <Path
      d="M7.1 6.05l4.8-1.3a1 1 0 0 1 1.23.7l1.9 7.1a1 1 0 0 1-.7 1.22l-4.85 1.3a1 1 0 0 1-1.22-.7l-1.9-7.1a1 1 0 0 1 .74-1.22z"
      stroke={MENU_GREY}
      strokeWidth={1}
    />
  ),
}));

/** Line through the button of a variant that is out of stock. */
export const LineSvg = glyph(({isDarkMode, isSelected, style}) => {
  // Used while the variant isn't selected; selection gives taviBlue in light and dark mode alike.
  const idleColor = isDarkMode ? Colors.grey54 : Colors.grey12;
  return {
    width: '100%',
    height: '100%',
    style,
    art: (
      <Line
        x1="100%"
        y1={0}
        x2={0}
        y2="100%"
        stroke={isSelected ? Colors.taviBlue : idleColor}
        strokeWidth={2}
      />
    ),
    testID: 'line',
  };
});

/** Corner of the button of a marked-down variant, with "у" for "уценка". */
export const MarkDown = glyph(({isDarkMode, isDisabled, isSelected, style}) => {
  const idle = isDarkMode
    ? {corner: Colors.grey54, letter: Colors.white}
    : {corner: Colors.grey12, letter: Colors.grey87};
  const active = isSelected ? {corner: Colors.taviBlue, letter: Colors.white} : idle;
  // Disabled is tested last and so outranks selected: with both set, the corner is transparent and
  // the letter grey38.
  const {corner, letter} = isDisabled
    ? {corner: Colors.transparent, letter: Colors.grey38}
    : active;
  return {
    style,
    art: (
      <Clipped shape="M0 0h24v24H0z">
        <Path d="M24 0v20a4 4 0 0 1-4 4H0z" fill={corner} />
        <Path
          d="M14 12.5l2.75 5M19.5 12.5l-3.3 6.6a1.5 1.5 0 0 1-1.7.8"
          stroke={letter}
          strokeWidth={1.5}
        />
      </Clipped>
    ),
    testID: 'markDown',
  };
});
