import type {SplitInfo} from 'App/api/records/payment';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {SplitFrame} from './SplitFrame';
import {SplitParts} from './SplitParts';

export const PlaitSplit = ({info: {parts, notice}}: {info: SplitInfo}) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const later = isDarkMode ? Colors.plaitGrey : Colors.plaitLightBlue;
  return (
    <SplitFrame notice={notice} style={styles.frame}>
      <FText style={styles.title}>Разбить платеж</FText>
      <SplitParts parts={parts} colors={[Colors.plaitPurple, later]} isBarAbove />
    </SplitFrame>
  );
};

const useStyles = themed(theme => ({
  frame: {backgroundColor: theme.isDarkMode ? Colors.violetDark : Colors.plaitBackground},
  title: {...Fonts.type.bold18, color: theme.text},
}));
