import type {IconComponent} from 'App/components/icons';
import type {HtmlView} from 'App/components/ui/html/HtmlView';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import type {ComponentProps, ReactNode} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import type {ModalSwipeActionsProps} from './ModalSwipeActions';
import type {SheetProps} from './Sheet';

/** What the app-wide sheet can show. */
export type SwipeModalType =
  | 'Text'
  | 'Block'
  | 'HtmlView'
  | 'TemplateText'
  | 'Picker'
  | 'Confirmation'
  | 'Component'
  | 'Wholesale';

type SheetOptions = Pick<
  SheetProps,
  | 'withCustomHeader'
  | 'isFullScreen'
  | 'coverScreen'
  | 'style'
  | 'hasKeyboard'
  | 'keyboardVerticalOffset'
  | 'topIndent'
  | 'onShowModal'
  | 'onLayout'
  | 'headerDescription'
  | 'headerStyles'
  | 'darkHeaderStyles'
  | 'headerDescriptionStyle'
  | 'headerDescriptionDarkStyle'
  | 'headerLeftText'
>;

/** The sheet's options and, by its type, what its content needs. */
export type SwipeModalParams = SheetOptions &
  Omit<ComponentProps<typeof HtmlView>, 'onLayout' | 'onPressLink'> & {
    titleModal?: string;
    hideHeader?: boolean;
    /** Takes the place of the close button on the right. */
    HeaderLeftIcon?: IconComponent;
    HeaderRightIcon?: IconComponent;
    /** The left button then doesn't close the sheet. */
    onPressLeft?: () => void;
    /** Runs before the sheet closes by its own controls. */
    onPressHide?: () => void;

    textStyles?: StyleProp<TextStyle>;
    /** The flag in the store that says that the actions are still loading, such as "catalog.fetchingCompareInfo". */
    fetchingPath?: string;
    pickerData?: ModalSwipeActionsProps;
    description?: string;
    buttonTitle?: string;
    onPress?: () => void;
    secondButtonTitle?: string;
    onSecondPress?: () => void;
    renderComponent?: (isDarkMode: boolean) => ReactNode;
    itemSid?: number | string;
  };

/** Too narrow for long titles in two buttons side by side. */
export const isSmallScreen = getScreenSize().width <= 340;

/** For a sheet of the type `Wholesale`. */
export const WHOLESALE_MODAL_PARAMS = {
  titleModal: 'Оптовые цены и скидки',
  headerDescription: 'для юрлиц и ИП',
  isFullScreen: true,
  headerStyles: [ApplicationStyles.borderBottomLiteGrey, {marginBottom: 0}],
  darkHeaderStyles: ApplicationStyles.borderBottomWhite,
  headerDescriptionStyle: ApplicationStyles.darkText,
  headerDescriptionDarkStyle: ApplicationStyles.whiteText,
} satisfies SwipeModalParams;
