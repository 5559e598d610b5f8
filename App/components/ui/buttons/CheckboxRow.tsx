import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {ItemCheckBox} from './ItemCheckBox';

type CheckboxRowProps = {
  title?: string;
  isTicked: boolean;
  onPress: () => void;
  testID?: string;
};

/** Option of a question that allows several answers. */
export const CheckboxRow = ({title, isTicked, onPress, testID}: CheckboxRowProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={onPress}
      accessibilityRole="checkbox"
      accessibilityLabel={title}
      aria-checked={isTicked}
      testID={testID}
    >
      <ItemCheckBox isSelected={isTicked} style={styles.box} />
      <FText style={styles.title} numberOfLines={2}>
        {title}
      </FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, minHeight: 44},
  box: {width: 24, height: 24, borderRadius: 12},
  title: {...Fonts.type.base16, flex: 1, color: theme.text},
}));
