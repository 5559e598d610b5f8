import type {Counterparty} from 'App/api/records/user';
import {Briefcase, Person} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

type CounterpartySummaryProps = PropsWithChildren<{
  counterparty: Counterparty;
  nameLines: number;
}>;

export const CounterpartySummary = ({
  counterparty,
  nameLines,
  children,
}: CounterpartySummaryProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const isCompany = counterparty.type === 'legalEntity';
  const Icon = isCompany ? Briefcase : Person;
  return (
    <View style={styles.row}>
      <View style={styles.badge}>
        <Icon size={16} color={isDarkMode ? Colors.grey24 : Colors.grey54} />
      </View>
      <View style={styles.texts}>
        <FText style={styles.name} numberOfLines={nameLines}>
          {counterparty.name}
        </FText>
        <FText style={styles.kind}>{isCompany ? counterparty.description : 'Физлицо'}</FText>
      </View>
      {children}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 8},
  badge: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: theme.iconBackground,
  },
  texts: {flex: 1},
  name: {...Fonts.type.base16, color: theme.text},
  kind: {...Fonts.type.base12, color: theme.textSecondary},
}));
