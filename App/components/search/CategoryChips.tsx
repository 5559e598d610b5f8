/*
 * Renders a search category as a pressable chip with an optional picture and a name. The chip
 * decides from the user's state in the store whether to blur the picture, and the name stays
 * readable either way. A press hands the whole chip to the parent, which does the actual
 * narrowing.
 */
import type {CategoryChip} from 'App/api/records/itemList';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserID, selectUserIsAdult} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type CategoryChipsProps = {
  item: CategoryChip;
  onPress?: (chip: CategoryChip) => void;
  testID?: string;
};

const BLUR = 8;

/**
 * Chip that narrows a search to a category. Blurs the picture of items for adults until the user
 * has confirmed their age, and of items for companies until they have signed in.
 */
export const CategoryChips = ({item, onPress, testID}: CategoryChipsProps) => {
  const styles = useStyles();
  const isAdult = useAppSelector(selectUserIsAdult);
  const isGuest = !useAppSelector(selectUserID);
  // The two conditions are independent. An adult guest sees a `needBlur` picture clearly, but one
  // for legal entities stays blurred. For the latter, being signed in is enough: the kind of
  // account isn't checked here.
  const isBlurred = (item.needBlur && !isAdult) || (item.isOnlyForLegalEntities && isGuest);
  return (
    <TouchableOpacity
      style={styles.chip}
      onPress={() => onPress?.(item)}
      accessibilityRole="button"
      accessibilityLabel={item.name}
      testID={testID}
    >
      {!!item.image && (
        <ImageWithErrorHandler
          source={{uri: item.image}}
          style={styles.picture}
          blurRadius={isBlurred ? BLUR : 0}
          withoutStub
          hideBackground
        />
      )}
      <FText style={styles.name} numberOfLines={2}>
        {item.name}
      </FText>
    </TouchableOpacity>
  );
};

/**
 * The limit on the width makes a long name wrap, and `numberOfLines` then cuts it after the second
 * line.
 */
const useStyles = themed(theme => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 4,
    backgroundColor: theme.backgroundSecondary,
  },
  picture: {width: 40, height: 40, borderRadius: 16},
  name: {...Fonts.type.bold12, maxWidth: 136, color: theme.text},
}));
