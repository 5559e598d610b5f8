import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {Mature} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {HiddenPhoto} from './card/ItemPhoto';
import {rowStyles} from './row/rowStyles';
import type {Restriction} from './useRestriction';

type ItemBlurProps = {
  item: Item;
  restriction: Restriction;
  /** The photo is above the text, not beside it. */
  isCards?: boolean;
  isStretched?: boolean;
};

const TEXTS: Record<Restriction, {title: string; text: string; button: string}> = {
  legalEntities: {
    title: 'Товар для юрлиц и\u00A0ИП',
    text: 'Войдите как юрлицо или\u00A0ИП, чтобы купить',
    button: 'Войти',
  },
  adults: {
    title: 'Товар для взрослых',
    text: 'Вам уже есть 18 лет?\nПодтвердите, чтобы увидеть товар',
    button: 'Да, мне есть 18',
  },
};

/**
 * Placeholder for an item that the user may not see yet, with a button to sign in or to confirm
 * their age.
 */
export const ItemBlur = ({item, restriction, isCards, isStretched}: ItemBlurProps) => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const styles = useStyles();
  const {title, text, button} = TEXTS[restriction];

  const removeRestriction = () => {
    if (restriction === 'legalEntities') {
      getInstance()?.navigate('SignScreens', {screen: 'Login'});
      IvuAnalytics.itemLegalEntityClick('login', route);
      return;
    }
    const userId = selectUserID(getState());
    dispatch(
      userId
        ? userActions.setIsMatureRequest(userId)
        : stuffActions.setIsUnauthorizedMatureRequest(true),
    );
  };

  return (
    <View style={isCards ? styles.card : rowStyles.row} testID={`itemBlur-${item.sid}`}>
      <View style={!isCards && rowStyles.photoColumn} testID="photoBlur">
        <HiddenPhoto isStretched={isStretched}>
          {restriction === 'adults' && <Mature />}
        </HiddenPhoto>
      </View>
      <View style={isCards ? styles.texts : rowStyles.textColumn}>
        <FText style={[styles.title, !isCards && Fonts.type.bold16]}>{title}</FText>
        <FText style={styles.text}>{text}</FText>
        <TouchableOpacity
          style={styles.button}
          hitSlop={Metrics.hitSlopSize}
          onPress={removeRestriction}
          accessibilityRole="button"
          testID="loginButton"
        >
          <FText style={[styles.link, !isCards && Fonts.type.bold16]}>{button}</FText>
        </TouchableOpacity>
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {flexGrow: 1},
  texts: {flexGrow: 1, marginTop: 12},
  title: {...Fonts.type.extraBold16, color: theme.text},
  text: {...Fonts.type.base12, color: theme.text, marginTop: 4},
  button: {marginTop: 8, alignSelf: 'flex-start'},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
