import type {LegalEntitySuggestion} from 'App/api/records/address';
import {useLegalEntities} from 'App/components/counterparties/useLegalEntities';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Row} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import type {ScreenNavigation} from 'App/navigation/screen';
import {KeyboardRoom} from 'App/platform/keyboard';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import type {LegalEntityCategory} from 'App/store/daData';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type FoundLegalEntitiesProps = {
  navigation: ScreenNavigation;
  category: LegalEntityCategory;
  query?: string | null;
  onChoose: (found: LegalEntitySuggestion) => void;
  /** Called if the user fills in a company by hand, for example if the register doesn't have it. */
  onEnterManually?: (name: string) => void;
};

const HINTS: Record<LegalEntityCategory, string> = {
  party: 'Введите название или ИНН организации',
  bank: 'Введите название или БИК банка',
};

/**
 * Describes a company or a bank. The branches of a bank share its tax number (`inn`), so also shows
 * their own codes (`bik`).
 */
const describe = ({bik, inn, legal_address}: LegalEntitySuggestion) =>
  bik
    ? [`БИК ${bik}`, inn && `ИНН ${inn}`, legal_address].filter(Boolean).join(', ')
    : [inn, legal_address].filter(Boolean).join(' ');

/**
 * Companies or banks that match the text of the search field in the header. Choosing one closes the
 * page.
 */
export const FoundLegalEntities = ({
  navigation,
  category,
  query,
  onChoose,
  onEnterManually,
}: FoundLegalEntitiesProps) => {
  const text = query ?? '';
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const {isSearch, found, hasFailed, load} = useLegalEntities(category, text);
  const finish = (write: () => void) => {
    // Ignore a second press while the page is closing.
    if (navigation.isFocused()) {
      write();
      navigation.goBack();
    }
  };

  const renderContent = () => {
    if (!isSearch) {
      return <FText style={styles.hint}>{HINTS[category]}</FText>;
    }
    if (hasFailed) {
      return <RetryButton onPress={load} isOnlyStub />;
    }
    if (!found) {
      return <Loader style={ApplicationStyles.flex} />;
    }
    return (
      <ScrollView
        contentContainerStyle={{paddingBottom: bottomInset}}
        keyboardDismissMode="on-drag"
      >
        {!found.length && <FText style={styles.nothing}>Ничего не найдено</FText>}
        {found.map((entity, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: branches share the company's number, and rows keep no state
          <View key={index}>
            {index > 0 && <Separator />}
            <Row
              title={entity.name}
              description={describe(entity)}
              onPress={() => finish(() => onChoose(entity))}
              style={styles.row}
              testID={`legalEntity-${index}`}
            />
          </View>
        ))}
      </ScrollView>
    );
  };

  return (
    <KeyboardRoom style={styles.page}>
      <View style={ApplicationStyles.flex}>{renderContent()}</View>
      {isSearch && onEnterManually && (
        <BottomBar>
          <Button
            type="primaryM"
            title="Заполнить вручную"
            onPress={() => finish(() => onEnterManually(text.trim()))}
          />
        </BottomBar>
      )}
    </KeyboardRoom>
  );
};

const useStyles = themed(theme => ({
  page: {flex: 1, backgroundColor: theme.background},
  nothing: {...Fonts.type.base20, padding: LAYOUT_INDENT, textAlign: 'center', color: theme.text},
  hint: {
    ...Fonts.type.base16,
    padding: LAYOUT_INDENT,
    textAlign: 'center',
    color: theme.textSecondary,
  },
  row: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 12},
}));
