/*
 * Lists the ways to reach a consultant, one pressable row with an icon for each messenger passed
 * in. A press closes the sheet first and then follows either the URL of the entry or its action.
 * URLs go through `openLink`, which separates the app's own links from foreign ones. Actions are
 * handed to the navigation instance as screen names.
 */
import type {MessengerLink} from 'App/api/records/user';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {isOwnUrl, toAbsoluteLink} from 'App/helpers/navigation/links';
import {getInstance} from 'App/navigation/navigationHandle';
import {openOutside} from 'App/platform/openOutside';
import type {AppDispatch} from 'App/store/createStore';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

/**
 * Only the ownership check uses the absolute form of the link. The store receives the URL exactly
 * as it came.
 */
const openLink = (url: string, dispatch: AppDispatch) => {
  if (isOwnUrl(toAbsoluteLink(url))) {
    dispatch(stuffActions.openUrl(url));
  } else {
    // Open the link outside the app, because the web page of a messenger only redirects to the
    // messenger's app.
    openOutside(url);
  }
};

/**
 * The name of a messenger serves as its React key, so names must be unique within the list.
 */
export const ConsultantModal = ({messengers}: SheetParams['Messengers']) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  // An entry must have exactly one of `url` and `action`. With both or with neither, the sheet
  // closes and nothing opens.
  const open = ({url, action}: MessengerLink) => {
    dispatch(stuffActions.hideSwipeModal());
    // Messengers have a URL. The app's own chat has an action: the name of its screen.
    if (url && !action) {
      openLink(url, dispatch);
    } else if (action && !url) {
      // Without a navigation instance the optional call does nothing, although the sheet has
      // already been hidden.
      getInstance()?.open(action, {title: 'Консультант'});
    }
  };
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      {messengers.map(messenger => (
        <TouchableOpacity
          key={messenger.name}
          style={ApplicationStyles.choiceRow}
          onPress={() => open(messenger)}
          accessibilityRole="button"
          accessibilityLabel={messenger.name}
        >
          <CustomSvgUri
            uri={isDarkMode ? messenger.iconDark : messenger.icon}
            width={24}
            height={24}
          />
          <FText style={styles.name}>{messenger.name}</FText>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};

/**
 * In light mode the name style supplies no colour of its own; white is set only for the dark
 * theme.
 */
const useStyles = themed(theme => ({
  sheet: {paddingBottom: 32},
  name: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.white : undefined},
}));
