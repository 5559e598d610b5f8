import type {Comparator} from 'App/components/withComparator';

/** The kit, and rows that many screens share. */
export const kitComparators = {
  customInput: {
    strict: `
      inputType value label error hint handler secureTextEntry editable keyboardType placeholder
      multiline blurOnSubmit inputName maxLength errorWithoutText autoFocus isNeedCancelIcon
      disableAutoComplete returnKeyType hintColor disableScroll pointerEvents isStub testID
      textContentType iconColor isDarkMode placeholderError isNeedUpdate`,
    deep: 'containerStyle inputStyle endButton',
  },
  catalogCarousel: {strict: 'isDarkMode', deep: 'data style contentContainerStyle extraData score'},
  carousel: {
    strict: 'autoplay delay bullets swipe isLooped isNeedUpdateOnScroll',
    deep: 'children style contentContainerStyle shouldAnimateToPage',
  },
  expandableText: {
    strict: `
      numberOfLines actionName isDarkMode isReview shouldHideMoreAfterPress isCustomText
      shouldShowFooter`,
    deep: 'style textStyle children actionTextStyle darkStyle',
  },
  modalWithLists: {
    strict: 'isDarkMode currencySign title visibleModal isPicture selected',
    deep: 'data',
  },
  htmlView: {
    strict: 'text title fontSize textSelectable copyText isDarkMode inView',
    deep: 'tagsStyles containerStyle subContainerStyle titleStyle fontStyle',
  },
  htmlComponent: {
    strict: 'text isDarkMode',
    deep: 'renderers baseFontStyle containerStyle tagsStyles defaultTextProps',
  },
  swipeModal: {strict: 'fetching isDarkMode type visible', deep: 'params'},
  customToast: {
    strict: `
      duration hideManually type text action rightIconParams hideRightIcon hideLeftIcon
      isLandscape`,
  },
  booleanRowComponent: {
    strict: 'type title isChecked disabled isDarkMode',
    deep: 'style value description descriptionStyle titleStyle',
  },
  textFromTemplate: {
    strict: 'template lineBreak isWhiteSpace postfix prefix currencySign',
    deep: 'data style textStyle valueStyle',
  },
} satisfies Record<string, Comparator>;
