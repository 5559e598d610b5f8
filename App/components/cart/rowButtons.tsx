import type {CartItem} from 'App/api/records/cart';
import {Trash} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import {WishButton} from 'App/components/wish/WishButton';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {StyleSheet, TouchableOpacity} from 'react-native';

type LinkButtonProps = {title: string; onPress: () => void; testID?: string};

/** A press on a text in a row. */
export const LinkButton = ({title, onPress, testID}: LinkButtonProps) => (
  <TouchableOpacity
    onPress={onPress}
    // Some stand close below other words.
    hitSlop={{...Metrics.hitSlopCloseButton, top: 4}}
    style={styles.link}
    accessibilityRole="button"
    accessibilityLabel={title}
    testID={testID}
  >
    <FText style={[styles.linkText, useIsDarkMode() && styles.darkLink]}>{title}</FText>
  </TouchableOpacity>
);

export const RemoveButton = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity
    onPress={onPress}
    hitSlop={Metrics.hitSlopCloseButton}
    accessibilityRole="button"
    accessibilityLabel="Удалить"
    testID="trash"
  >
    <Trash color={useGrey()} />
  </TouchableOpacity>
);

type RowHeartProps = {item: CartItem; onAction: (isWished: boolean) => void};

export const RowHeart = ({item, onAction}: RowHeartProps) => (
  <WishButton itemID={item.id} onAction={onAction} color={useGrey()} />
);

const useGrey = () => (useIsDarkMode() ? Colors.darkSecondary : Colors.grey54);

const styles = StyleSheet.create({
  link: {alignSelf: 'flex-start'},
  linkText: {...Fonts.type.bold14, color: Colors.taviBlue},
  darkLink: {color: Colors.lightBlueSky},
});
