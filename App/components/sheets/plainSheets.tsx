import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalSwipeActions} from 'App/components/ui/sheet/ModalSwipeActions';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {TextFromMultipleTemplate} from 'App/components/ui/text/TextFromMultipleTemplate';
import {TextWithLink} from 'App/components/ui/text/TextWithLink';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectItemStatus} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import get from 'es-toolkit/compat/get';

/** Whether the screen is too narrow for long titles in two buttons side by side. */
const isSmallScreen = getScreenSize().width <= 340;

const useHide = () => {
  const dispatch = useAppDispatch();
  return () => {
    dispatch(stuffActions.hideSwipeModal());
  };
};

export const TextSheet = ({text, textStyles}: SheetParams['Text']) => {
  const styles = useStyles();
  return text ? (
    <SheetScrollView
      style={styles.scroll}
      contentContainerStyle={styles.scrolled}
      testID="swipeModalScreen"
    >
      <FText style={[styles.text, textStyles]}>{text}</FText>
    </SheetScrollView>
  ) : null;
};

/** Content of a sheet with HTML from the server. A press on a link closes the sheet. */
export const HtmlSheet = ({text, title, textSelectable, copyText}: SheetParams['HtmlView']) => {
  const styles = useStyles();
  const hide = useHide();
  return (
    <SheetScrollView>
      <HtmlView
        inView
        text={text}
        title={title}
        textSelectable={textSelectable}
        copyText={copyText}
        fontSize={Metrics.rowTitleFontSize}
        titleStyle={styles.htmlTitle}
        onPressLink={hide}
      />
    </SheetScrollView>
  );
};

/**
 * Content of a sheet with plain text, in which URLs are links. A press on a link closes the sheet.
 */
export const TextWithLinksSheet = ({text}: SheetParams['TextWithLinks']) => {
  const hide = useHide();
  const styles = useStyles();
  return (
    <SheetScrollView contentContainerStyle={styles.linked}>
      <TextWithLink
        text={text}
        textStyle={styles.linkedText}
        linkStyle={styles.link}
        onOpenUrl={hide}
      />
    </SheetScrollView>
  );
};

/**
 * Content of a sheet with server text that contains links, phone numbers or email addresses. A
 * press on one of them closes the sheet.
 */
export const TemplateTextSheet = ({template, data}: SheetParams['TemplateText']) => {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const hide = useHide();
  return (
    <SheetScrollView style={styles.scroll} contentContainerStyle={styles.scrolled}>
      <TextFromMultipleTemplate
        template={template}
        data={data}
        textStyle={styles.text}
        openUrl={url => dispatch(stuffActions.openUrl(url))}
        onPress={hide}
      />
    </SheetScrollView>
  );
};

/** Menu of actions. Shows a loader while the flag at `fetchingPath` in the store is true. */
export const PickerSheet = (params: SheetParams['Picker']) => {
  const {pickerData, comparedItemId, fetchingPath} = params;
  const hide = useHide();
  // For the menu of an item, read from the store whether it is in the comparison, so that the label
  // of the action stays up to date.
  const inComparisonList = useAppSelector(state =>
    comparedItemId
      ? !!selectItemStatus(state, comparedItemId).comparison_category_id
      : pickerData?.inComparisonList,
  );
  const isFetching = useAppSelector(
    (state: RootState) => !!fetchingPath && !!get(state, fetchingPath),
  );
  if (!pickerData) {
    return null;
  }
  return isFetching ? (
    <Loader />
  ) : (
    <SheetScrollView>
      <ModalSwipeActions onPressAction={hide} {...pickerData} inComparisonList={inComparisonList} />
    </SheetScrollView>
  );
};

/** Question with one or two buttons. If there is a second one, it is the main button. */
export const ConfirmationSheet = (params: SheetParams['Confirmation']) => {
  const styles = useStyles();
  const hide = useHide();
  const closeAnd = (press?: () => void) => () => {
    hide();
    press?.();
  };
  return (
    <ImageWithButton
      isButtons
      imageUri={params.picture}
      imageStyle={styles.picture}
      title={params.title}
      titleStyle={styles.leftText}
      description={params.description}
      descriptionStyle={styles.leftText}
      contentStyle={[styles.confirmation, ApplicationStyles.layoutMargin]}
      style={styles.wide}
      buttonType={params.secondButtonTitle ? 'secondaryM' : 'primaryM'}
      buttonTitle={params.buttonTitle}
      onPress={closeAnd(params.onPress)}
      buttonStyle={params.secondButtonTitle ? ApplicationStyles.flex : styles.onlyButton}
      buttonsContainerStyle={styles.buttons}
      secondButtonType="primaryM"
      secondButtonTitle={params.secondButtonTitle}
      onSecondPress={closeAnd(params.onSecondPress)}
      buttonTextStyle={isSmallScreen && styles.narrowText}
    />
  );
};

const useStyles = themed(theme => ({
  scroll: {paddingHorizontal: 16, marginBottom: 16},
  scrolled: {paddingBottom: 40},
  text: {...Fonts.type.base16, color: theme.textStrong},
  htmlTitle: {...Fonts.type.bold20, color: theme.textStrong, marginBottom: 16},
  linked: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 40},
  linkedText: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.base14, color: theme.accent},
  leftText: {textAlign: 'left', marginBottom: 16},
  picture: {width: 172, height: 172, marginBottom: 16},
  wide: {width: '100%', marginHorizontal: 0},
  confirmation: {alignItems: 'flex-start', alignSelf: 'stretch', paddingBottom: 40},
  buttons: {
    width: '100%',
    paddingTop: 12,
    paddingHorizontal: LAYOUT_INDENT,
    borderTopWidth: 1,
    borderTopColor: theme.barBorder,
  },
  onlyButton: {alignSelf: 'stretch', marginHorizontal: LAYOUT_INDENT},
  // Replaces the default padding, which would cut words off.
  narrowText: {marginHorizontal: 18, paddingHorizontal: 0},
}));
