/*
 * Draws one bottom sheet from the `swipeModal` part of the store: `type` picks the content from a
 * table, and `params` feeds the content, the header and the sheet itself. Closing goes back
 * through the store as an action, so no open state is kept here. The ways to close differ: the
 * sheet and its right header button run the caller's `onPressHide` first, while a content that
 * closes the sheet skips it.
 */
import {CloseIcon} from 'App/components/icons';
import {FText} from 'App/components/ui/FText';
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ImageWithButton} from 'App/components/ui/ImageWithButton';
import {Loader} from 'App/components/ui/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import get from 'es-toolkit/compat/get';
import type {ComponentType} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {CustomSwipeModal} from './sheet/CustomSwipeModal';
import {ModalSwipeActions} from './sheet/ModalSwipeActions';
import {isSmallScreen, type SwipeModalParams, type SwipeModalType} from './sheet/swipeModalParams';
import {WholesaleModalContent} from './sheet/WholesaleModalContent';

type ContentProps = {params: SwipeModalParams; isDarkMode: boolean; onHideModal: () => void};

const TextContent = ({params, isDarkMode}: ContentProps) =>
  params.text ? (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.scrolled}
      testID="swipeModalScreen"
    >
      <FText style={[styles.text, isDarkMode && ApplicationStyles.whiteText, params.textStyles]}>
        {params.text}
      </FText>
    </ScrollView>
  ) : null;

/**
 * The params go on to the view as props; those written after the spread win over params of the
 * same name. A pressed link closes the sheet.
 */
const HtmlContent = ({params, isDarkMode, onHideModal}: ContentProps) => {
  // `onLayout` is meant for the sheet, which gets it below. Left in the spread, it would also be
  // handed to the HTML view, and the caller could get the sizes of two different views.
  const {onLayout: _ofTheSheet, ...html} = params;
  return (
    <HtmlView
      {...html}
      fontSize={Metrics.rowTitleFontSize}
      titleStyle={[styles.htmlTitle, isDarkMode && ApplicationStyles.whiteText]}
      onPressLink={onHideModal}
    />
  );
};

const PickerContent = ({params, isDarkMode, onHideModal}: ContentProps) => {
  const {fetchingPath, pickerData} = params;
  // `fetchingPath` names a place in the store, and any truthy value there counts as loading.
  // Without a path this is false. Reducing the value to a boolean spares a render when it changes
  // but stays truthy.
  const isFetching = useAppSelector(
    (state: RootState) => !!fetchingPath && !!get(state, fetchingPath),
  );
  // Stands after the selector, since hooks must run on every render. Without data nothing is
  // drawn, not even the loader.
  if (!pickerData) {
    return null;
  }
  return isFetching ? (
    <Loader isDarkMode={isDarkMode} />
  ) : (
    <ModalSwipeActions isDarkMode={isDarkMode} onPressAction={onHideModal} {...pickerData} />
  );
};

/**
 * The buttons run just the handlers from `params`; `onHideModal` isn't passed on, so a handler
 * that should close the sheet has to do so itself. With a second title, the first button gets the
 * flex style to share the row.
 */
const ConfirmationContent = ({params, isDarkMode}: ContentProps) => (
  <ImageWithButton
    isButtons
    title={params.title}
    titleStyle={styles.leftText}
    description={params.description}
    descriptionStyle={styles.leftText}
    contentStyle={[styles.confirmation, ApplicationStyles.layoutMargin]}
    style={styles.wide}
    buttonType="secondaryM"
    buttonTitle={params.buttonTitle}
    onPress={params.onPress}
    buttonStyle={params.secondButtonTitle ? ApplicationStyles.flex : undefined}
    buttonsContainerStyle={styles.buttons}
    secondButtonType="primaryM"
    secondButtonTitle={params.secondButtonTitle}
    onSecondPress={params.onSecondPress}
    buttonTextStyle={isSmallScreen && styles.narrowText}
    isDarkMode={isDarkMode}
  />
);

/**
 * Partial on purpose of its type: for a `type` without an entry, the sheet opens with no content.
 */
const CONTENTS: {[Type in SwipeModalType]?: ComponentType<ContentProps>} = {
  Text: TextContent,
  HtmlView: HtmlContent,
  Picker: PickerContent,
  Confirmation: ConfirmationContent,
  // Called as a function, not mounted as a component, so hooks inside it would count as hooks of
  // this wrapper.
  Component: ({params, isDarkMode}) => params.renderComponent?.(isDarkMode),
  Wholesale: ({params, isDarkMode}) => (
    <WholesaleModalContent sid={params.itemSid} isDarkMode={isDarkMode} />
  ),
};

/**
 * Both icons are defined out here to keep their identity; created during render, they would be new
 * component types each time and React would remount them.
 */
const LightClose = () => <CloseIcon color={Colors.grey100} />;
const DarkClose = () => <CloseIcon color={Colors.white} />;

/** The sheet that any screen or worker opens through the store. Mounted while it is open. */
export const SwipeModal = () => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const {visible, type, params: fields} = useAppSelector(({stuff}) => stuff.swipeModal);
  const params = fields as SwipeModalParams;
  const {HeaderLeftIcon, HeaderRightIcon, onPressLeft, onPressHide} = params;
  // The own-key check keeps out inherited names: a plain lookup of `toString` would find a
  // function and render it as a component.
  const Content =
    type && Object.hasOwn(CONTENTS, type) ? CONTENTS[type as SwipeModalType] : undefined;

  const hide = () => {
    dispatch(stuffActions.hideSwipeModal());
  };
  // The caller's callback runs before the dispatch, so it still finds the sheet open in the store.
  const close = () => {
    onPressHide?.();
    hide();
  };
  // `onPressLeft` takes the place of hiding: with it the sheet stays open unless the handler
  // closes it. `onPressHide` runs first in both cases.
  const pressLeft = () => {
    onPressHide?.();
    (onPressLeft ?? hide)();
  };

  // A left icon rules out both the left text and the right icon, even one given in `params`.
  // Without it, the right side falls back to a cross in the scheme's colour.
  return (
    <CustomSwipeModal
      visible={visible}
      onHideModal={close}
      isDarkMode={isDarkMode}
      showHeader={!params.hideHeader}
      headerTitle={params.titleModal ?? (type === 'Picker' ? 'Выберите действие' : undefined)}
      headerDescription={params.headerDescription}
      headerStyles={params.headerStyles}
      darkHeaderStyles={params.darkHeaderStyles}
      headerDescriptionStyle={params.headerDescriptionStyle}
      headerDescriptionDarkStyle={params.headerDescriptionDarkStyle}
      HeaderLeftIcon={HeaderLeftIcon}
      headerLeftText={HeaderLeftIcon ? undefined : params.headerLeftText}
      onPressHeaderLeftButton={pressLeft}
      HeaderRightIcon={
        HeaderLeftIcon ? undefined : (HeaderRightIcon ?? (isDarkMode ? DarkClose : LightClose))
      }
      onPressHeaderRightButton={close}
      withCustomHeader={params.withCustomHeader}
      isFullScreen={params.isFullScreen}
      coverScreen={params.coverScreen}
      style={params.style}
      hasKeyboard={params.hasKeyboard}
      keyboardVerticalOffset={params.keyboardVerticalOffset}
      topIndent={params.topIndent}
      onShowModal={params.onShowModal}
      onLayout={params.onLayout}
    >
      {Content && <Content params={params} isDarkMode={isDarkMode} onHideModal={hide} />}
    </CustomSwipeModal>
  );
};

/**
 * The 40 below the text is part of what scrolls, while the margin of 16 stays fixed under the
 * scroll view.
 */
const styles = StyleSheet.create({
  scroll: {paddingHorizontal: 16, marginBottom: 16},
  scrolled: {paddingBottom: 40},
  text: {...Fonts.type.base16, color: Colors.grey100},
  htmlTitle: {...Fonts.type.bold20, color: Colors.grey100, marginBottom: 16},
  leftText: {textAlign: 'left', marginBottom: 16},
  wide: {width: '100%', marginHorizontal: 0},
  confirmation: {alignItems: 'flex-start', alignSelf: 'stretch', paddingBottom: 40},
  buttons: {
    width: '100%',
    paddingTop: 12,
    paddingHorizontal: LAYOUT_INDENT,
    borderTopWidth: 1,
    borderTopColor: Colors.grey12,
  },
  narrowText: {marginHorizontal: 18},
});
