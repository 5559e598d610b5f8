import type {SplitInfo} from 'App/api/records/payment';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet} from 'react-native';
import {SplitFrame} from './SplitFrame';
import {SplitParts} from './SplitParts';

export const PlaitSplit = ({info: {parts, notice}}: {info: SplitInfo}) => {
  const isDarkMode = useIsDarkMode();
  const later = isDarkMode ? Colors.plaitGrey : Colors.plaitLightBlue;
  return (
    <SplitFrame notice={notice} style={isDarkMode ? styles.dark : styles.light}>
      <FText style={[styles.title, isDarkMode && ApplicationStyles.whiteText]}>
        Разбить платеж
      </FText>
      <SplitParts parts={parts} colors={[Colors.plaitPurple, later]} isBarAbove />
    </SplitFrame>
  );
};

const styles = StyleSheet.create({
  light: {backgroundColor: Colors.plaitBackground},
  dark: {backgroundColor: Colors.violetDark},
  title: {...Fonts.type.bold18, color: Colors.grey87},
});
