import {Plus} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type AddComparedItemProps = {
  /** URL of the category. Undefined until it is loaded. */
  url?: string;
  isStretched?: boolean;
  width: number;
};

/** Fills an empty column. Opens the category, where the user finds more items to compare. */
export const AddComparedItem = ({url, isStretched, width}: AddComparedItemProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <View style={[styles.column, {width}]}>
      <TouchableOpacity
        style={[styles.box, isStretched && styles.stretched]}
        disabled={!url}
        onPress={() => url && dispatch(stuffActions.openUrl(url))}
        accessibilityRole="link"
        accessibilityLabel="Добавить товар для сравнения"
        testID="addItemToCompare"
      >
        <FText style={styles.text}>Добавить товар</FText>
        <Plus size={16} color={styles.text.color} />
      </TouchableOpacity>
    </View>
  );
};

const useStyles = themed(theme => ({
  column: {paddingHorizontal: 16, paddingTop: 12},
  box: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 8,
    borderRadius: 8,
    backgroundColor: theme.backgroundSecondary,
  },
  stretched: {aspectRatio: STRETCHED_ASPECT_RATIO},
  text: {...Fonts.type.bold14, color: theme.text},
}));
