/*
 * Describes loading placeholders as plain data: bars, boxes and rows that can contain further
 * rows. Small factory functions create the parts, larger pieces such as a cart item combine them,
 * and the exported object arranges them into one list per screen. Heights and column counts derive
 * from the screen width and the device type, which are read when the module loads. Many lists
 * contain the same part objects several times, so code that renders them must treat the parts as
 * read-only.
 */
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {getScreenSize} from 'App/theme/screenSize';
import type {ViewStyle} from 'react-native';
import type {SkeletonLayout, SkeletonPart} from './SkeletonLoader';
import type {SkeletonUnitProps} from './SkeletonUnit';

const {isTablet, hasNotchIos} = deviceConfig;
const {width} = getScreenSize();

/**
 * Unlike `box`, creates a `singleUnit`. Only the height goes into `props`; width and margins
 * belong in `unitStyle`.
 */
const bar = (height: number, unitStyle?: ViewStyle): SkeletonPart => ({
  type: 'singleUnit',
  props: {height},
  unitStyle,
});
const box = (
  height: number,
  unitStyle?: ViewStyle,
  shape?: Pick<SkeletonUnitProps, 'isEllipse'>,
): SkeletonPart => ({type: 'unit', props: {height, ...shape}, unitStyle});
/**
 * `rowUnits` is itself a layout, so rows can be nested. `cartItem` relies on this to put a column
 * next to the picture.
 */
const row = (rowUnits: SkeletonLayout, rowStyle?: ViewStyle): SkeletonPart => ({
  type: 'row',
  rowUnits,
  rowStyle,
});
/**
 * `fill` puts the same object in each slot instead of copying it. A change to one repeated part
 * would appear in all of them.
 */
const repeat = <Part>(count: number, part: Part) => Array<Part>(count).fill(part);

const ELLIPSE = {isEllipse: true};
/** Style of a box to the right of another one. The box shrinks if there isn't enough space. */
const beside = (ownWidth: ViewStyle['width']): ViewStyle => ({
  flex: -1,
  width: ownWidth,
  marginLeft: 12,
});
/**
 * Shared by several rows. Spread it into a new object to add margins, as `profile` does.
 */
const START: ViewStyle = {justifyContent: 'flex-start', alignItems: 'center'};

/**
 * Width of one column after the page indents, the right margin and the gaps are subtracted. With a
 * width of 360, an indent of 16, 3 columns and a gap of 8, it is (360 - 32 - 16) / 3 = 104.
 */
const getCellWidth = (columns: number, gap: number, marginRight = 0) =>
  (width - 2 * LAYOUT_INDENT - marginRight - gap * (columns - 1)) / columns;

/**
 * The gap of 16 and the right margin of 4 must match the arguments of `getCellWidth` in
 * `cardsLoader`, otherwise the calculated cell size no longer fits the row. `margins` comes last
 * and can override both.
 */
const cardRow = (unit: SkeletonPart, margins: ViewStyle) =>
  row(repeat(Constants.columnsCards, unit), {gap: 16, marginRight: 4, ...margins});
/**
 * One group is three rows: boxes as high as a column is wide, then boxes of 20 and of 56. Four
 * groups are flattened into 12 rows, because a layout is a flat list of parts.
 */
const cardsLoader = repeat(4, [
  cardRow(box(getCellWidth(Constants.columnsCards, 16, 4), {marginTop: 0}), {marginTop: 16}),
  cardRow(box(20, {marginTop: 0}), {marginTop: 10}),
  cardRow(box(56, {marginTop: 0}), {marginTop: 8, marginBottom: 8}),
]).flat();

/**
 * Depends on the width alone, while the gap depends on the device type. A width of 720 gives 4
 * columns, and 719 gives 3.
 */
const catalogColumns = width >= 720 ? 4 : 3;
const catalogGap = isTablet ? 16 : 8;

/**
 * Used directly as a `map` callback, which also passes the index. A second parameter here would
 * receive that index.
 */
const profileBlock = (textWidth = 112) =>
  row([box(32, undefined, ELLIPSE), box(24, beside(textWidth))], START);
/**
 * Text widths of the profile rows, from top to bottom. Each entry adds one row.
 */
const PROFILE_TEXTS = [
  112, 112, 152, 112, 112, 112, 152, 112, 112, 152, 112, 112, 152, 112, 112, 152, 112,
];

const mainTiles = row(repeat(3, box(208, {marginRight: 8})), {marginTop: 16});

/**
 * Both the width and the height of the picture, so it is square: 140 on a screen 400 wide.
 */
const cartPicture = 0.35 * width;
const isNarrow = width <= 320;
const [cartTitle, cartText] = isNarrow ? [16, 16] : [24, 20];
/**
 * The picture keeps its size and the column next to it takes the remaining width. The top margin
 * of the last row is 0 as long as the picture is at most 180 high. On a screen 600 wide, the
 * picture is 210 high and the margin is 30.
 */
const cartItem = row(
  [
    bar(cartPicture, {width: cartPicture}),
    row(
      [
        bar(cartTitle),
        bar(cartTitle, {marginTop: 8, paddingBottom: 8, width: width > 410 ? 210 : '100%'}),
        bar(cartText, {width: isNarrow ? 117 : 180}),
        bar(cartText, {marginTop: 8, width: isNarrow ? 69 : 100}),
        row([bar(40, {width: 122})], {
          justifyContent: 'flex-end',
          marginTop: Math.max(cartPicture - 180, 0),
        }),
      ],
      {
        flexDirection: 'column',
        flexWrap: 'nowrap',
        width: 'auto',
        flex: 1,
        paddingLeft: isTablet ? 16 : 8,
      },
    ),
  ],
  {
    flexWrap: 'nowrap',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingBottom: 16,
    borderBottomWidth: 1,
  },
);

/**
 * The height is calculated from the screen width, because it has to be a number here, but the
 * width is a percentage of the row. If the row is narrower than the screen, the first bar is
 * higher than it is wide.
 */
const itemRow = row(
  [
    bar(0.385 * width, {width: '38.5%', marginRight: 16}),
    row([bar(24), bar(76, {marginTop: 8})], {flex: 1, flexDirection: 'column'}),
  ],
  {flexWrap: 'nowrap', marginTop: 16, paddingBottom: 16, borderBottomWidth: 1},
);

const headerBar = (height: number): SkeletonPart => ({
  type: 'singleUnit',
  props: {height, isDark: true},
  unitStyle: {backgroundColor: Colors.grey76},
});

/** The sizes are calculated once, when the app starts. They don't change if the screen rotates. */
export const skeletonLayouts = {
  cardsLoader,
  itemRows: repeat(6, itemRow),
  cardsLoaderWithHeader: [bar(28, {marginTop: 8}), bar(40, {marginTop: 12}), ...cardsLoader],
  wish: [bar(80, {marginTop: 24}), bar(56), ...cardsLoader],
  catalog: repeat(
    5,
    row(
      repeat(catalogColumns, box(getCellWidth(catalogColumns, catalogGap) / 0.85, {marginTop: 0})),
      {
        marginTop: catalogGap,
        gap: catalogGap,
      },
    ),
  ),
  promoAndDiscounts: [
    bar(28, {width: 174, marginTop: isTablet ? 40 : 8}),
    bar(64),
    bar(28, {width: 174, marginTop: 48}),
    bar(300),
    bar(300),
  ],
  profile: [
    row([box(56, undefined, ELLIPSE), box(48, beside(200))], {...START, marginTop: 24}),
    bar(64, {marginTop: 24}),
    bar(64, {marginTop: 24, marginBottom: 24}),
    ...PROFILE_TEXTS.map(profileBlock),
    row([box(100), box(100, beside('48%'))], {...START, marginRight: 8}),
  ],
  mainScreen: [
    bar(isTablet ? 304 : 176, {marginTop: 24}),
    row(repeat(5, box(60, {marginRight: 8}, ELLIPSE)), {marginTop: 20, flexWrap: 'nowrap'}),
    bar(88, {marginTop: 32}),
    bar(isTablet ? 218 : 96, {marginTop: 32}),
    row([bar(28, {width: 192})], {marginTop: 32}),
    mainTiles,
    mainTiles,
  ],
  mainScreenHeader: [headerBar(24), headerBar(40)],
  cartViewScreen: [
    row([bar(18, {width: 76, marginRight: 0})], {
      height: 60,
      paddingBottom: 60,
      marginTop: hasNotchIos ? 40 : 20,
      borderBottomWidth: 1,
    }),
    ...repeat(5, cartItem),
  ],
} satisfies Record<string, SkeletonLayout>;
