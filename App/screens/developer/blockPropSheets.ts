import type {Blocks} from 'App/components/blocks/Blocks';

/** Types of values that a developer can enter for a block's prop. */
export type PropKind =
  | 'string'
  | 'number'
  | 'boolean'
  | 'function'
  | 'styles'
  | 'Object'
  | 'Array<Object>'
  | typeof SWITCH_TYPES;

const SWITCH_TYPES = 'switch | checkbox | checkmark | roundCheckmark | descriptionCheckmark';

export type BlockName = keyof typeof Blocks;

const FRAME = {blockStyle: 'styles', textStyle: 'styles', isDarkMode: 'boolean'} as const;

/**
 * Props that a developer can enter for each block type, in the order of their input fields. Other
 * types have no fields.
 */
export const blockPropSheets: Partial<Record<BlockName, Readonly<Record<string, PropKind>>>> = {
  ContactInfoBlock: {
    title: 'string',
    subtitle: 'string',
    photoUri: 'string',
    icon: 'string',
    isDarkMode: 'boolean',
    blockStyle: 'styles',
    openURL: 'function',
  },
  FileDownload: {id: 'number', label: 'string', isDarkMode: 'boolean'},
  Group: {...FRAME, title: 'string', store: 'Object'},
  ImageBlock: {uri: 'string', blockStyle: 'styles', imageStyle: 'styles'},
  List: {...FRAME, title: 'string', uri: 'string', customGetRequest: 'boolean', store: 'function'},
  Notice: {
    text: 'string',
    iconUri: 'string',
    blockStyle: 'styles',
    blockStyleDark: 'styles',
    textStyle: 'styles',
    iconStyle: 'styles',
    isDarkMode: 'boolean',
  },
  OrderAddressBlock: {
    blockStyle: 'styles',
    label: 'string',
    value: 'string',
    uri: 'string',
    workTime: 'string',
    phone: 'string',
    isDarkMode: 'boolean',
  },
  TemplateText: {...FRAME, template: 'string', variables: 'Array<Object>', isBold: 'boolean'},
  TextWithLabel: {
    blockStyle: 'styles',
    textStyle: 'styles',
    value: 'string',
    label: 'string',
    isDarkMode: 'boolean',
    handler: 'string',
    isLabelBold: 'boolean',
    isValueBold: 'boolean',
  },
  SwipeView: {
    isDarkMode: 'boolean',
    iconUri: 'string',
    iconStyle: 'styles',
    disabled: 'boolean',
    handler: 'string',
  },
  Icon: {
    uri: 'string',
    uriDark: 'string',
    width: 'number',
    height: 'number',
    blockStyle: 'styles',
    value: 'string',
    isDarkMode: 'boolean',
    handler: 'string',
    handlerProps: 'Object',
  },
  Text: {textStyle: 'styles', value: 'string', isDarkMode: 'boolean', isBold: 'boolean'},
  FilterAndSortBar: {items: 'Array<Object>', blockStyle: 'styles', isDarkMode: 'boolean'},
  Button: {
    title: 'string',
    subtitle: 'string',
    type: 'string',
    iconUri: 'styles',
    textStyle: 'styles',
    blockStyle: 'styles',
    blockStyleDark: 'styles',
    isDarkMode: 'boolean',
    disabled: 'boolean',
  },
  BooleanRow: {
    type: SWITCH_TYPES,
    title: 'string',
    subtitle: 'string',
    description: 'string',
    isDarkMode: 'boolean',
    disabled: 'boolean',
    booleanComponentSize: 'number',
    titleStyle: 'styles',
    titleStyleDark: 'styles',
    blockStyle: 'styles',
    blockStyleDark: 'styles',
    subTitleStyle: 'styles',
    descriptionStyle: 'styles',
    titleComponentStyle: 'styles',
    booleanComponentStyle: 'styles',
  },
  Image: {
    imageUri: 'string',
    iconUri: 'string',
    iconUriDark: 'string',
    width: 'number',
    height: 'number',
    blockStyle: 'styles',
    imageStyle: 'styles',
    value: 'string',
    isDarkMode: 'boolean',
    handler: 'string',
    handlerProps: 'Object',
    hideBackground: 'boolean',
  },
  OrderQRCode: {style: 'styles'},
};
