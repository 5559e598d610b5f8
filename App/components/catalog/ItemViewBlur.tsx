import {Mature} from 'App/components/icons';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import {StyleSheet, View} from 'react-native';

/** Kind of the hidden page: a category, an item list, or by default a single item. */
type ItemViewBlurProps = {isCategory?: boolean; isList?: boolean};

const getTitle = ({isCategory, isList}: ItemViewBlurProps) => {
  if (isCategory) {
    return 'Это категория товаров «для\u00A0взрослых»';
  }
  return `Это ${isList ? 'товары' : 'товар'} категории\n«для взрослых»`;
};

/** Covers a page for adults until the user confirms their age. */
export const ItemViewBlur = (props: ItemViewBlurProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const userId = useAppSelector(selectUserID);

  const confirm = () =>
    dispatch(
      userId
        ? userActions.setIsMatureRequest(userId)
        : stuffActions.setIsUnauthorizedMatureRequest(true),
    );

  return (
    <View style={[styles.cover, props.isList && fixed.belowHeader]} testID="itemViewBlur">
      <Mature size={120} color={Colors.grey38} />
      <FText style={styles.title} accessibilityRole="header">
        {getTitle(props)}
      </FText>
      <FText style={styles.question}>
        {`Смотреть ${props.isCategory ? 'её' : 'его'} могут только совершеннолетние. Скажите честно, вам уже есть 18 лет?`}
      </FText>
      <Button title="Да, мне есть 18" onPress={confirm} style={fixed.button} testID="yesButton" />
      <Button
        type="secondaryS"
        title="Мне ещё нет 18"
        onPress={() => getInstance()?.goBack()}
        style={[fixed.button, fixed.lastButton]}
        testID="noButton"
      />
    </View>
  );
};

const ICON_GAP = getScreenSize().width <= 350 ? 24 : 32;

const fixed = StyleSheet.create({
  belowHeader: {top: 66},
  button: {width: '100%', maxWidth: 320},
  lastButton: {marginTop: 16},
});

const useStyles = themed(theme => {
  const text = {color: theme.text, textAlign: 'center'} as const;
  return {
    cover: {
      ...StyleSheet.absoluteFill,
      zIndex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 32,
      backgroundColor: theme.isDarkMode ? Colors.blurBlack : Colors.blurWhite,
    },
    title: {...Fonts.type.bold20, ...text, marginTop: ICON_GAP, marginBottom: 8},
    question: {...Fonts.type.base16, ...text, marginBottom: 24},
  };
});
