import type {CatalogFilter} from 'App/api/records/filters';
import {InfoCircle} from 'App/components/icons';
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetBack} from 'App/components/ui/sheet/SheetBack';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

const ExplanationButton = ({name, text}: {name?: string; text: string}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const [isOpen, setIsOpen] = useState(false);
  /** Whether the user has pressed a link in the explanation. */
  const [isLeaving, setIsLeaving] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <TouchableOpacity
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={() => setIsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel="Пояснение"
      >
        <InfoCircle isSmall isDarkMode={isDarkMode} />
      </TouchableOpacity>
      <CustomSwipeModal
        visible={isOpen}
        isFullScreen
        showHeader
        headerTitle={name}
        HeaderLeftIcon={SheetBack}
        onPressHeaderLeftButton={close}
        onHideModal={close}
        // Also close the filters, because the link opens a page underneath them.
        onClosed={isLeaving ? () => dispatch(stuffActions.hideSwipeModal()) : undefined}
      >
        <SheetScrollView>
          <HtmlView
            inView
            text={text}
            fontSize={Metrics.rowTitleFontSize}
            textSelectable
            onPressLink={() => {
              setIsLeaving(true);
              close();
            }}
          />
        </SheetScrollView>
      </CustomSwipeModal>
    </>
  );
};

type FilterSectionProps = PropsWithChildren<{
  filter: CatalogFilter;
  /** Opens all values of the filter. Without this callback, the link to all values is hidden. */
  onPressAll?: () => void;
  /** Hides the heading, because the filter has its own sheet with the same title. */
  isInOwnSheet?: boolean;
  testID?: string;
}>;

export const FilterSection = ({
  filter,
  onPressAll,
  children,
  isInOwnSheet,
  ...props
}: FilterSectionProps) => {
  const {name = '', attr_tooltip: tooltip} = filter;
  const styles = useStyles();
  return (
    <View
      style={[styles.section, isInOwnSheet && styles.alone]}
      testID={props.testID ?? `filterRow-${name}`}
    >
      {!isInOwnSheet && (
        <View style={styles.header}>
          <FText style={styles.name} accessibilityRole="header">
            {name}
          </FText>
          {!!tooltip && <ExplanationButton name={name} text={tooltip} />}
          {onPressAll && (
            <TouchableOpacity
              style={styles.all}
              hitSlop={{top: 10, bottom: 10, left: 16, right: 16}}
              onPress={onPressAll}
              accessibilityRole="button"
              accessibilityLabel={`Все ${name}`}
              testID="allButton"
            >
              <FText style={styles.allText}>Все</FText>
            </TouchableOpacity>
          )}
        </View>
      )}
      {children}
    </View>
  );
};

const useStyles = themed(theme => ({
  section: {
    gap: 12,
    paddingVertical: 16,
    marginHorizontal: LAYOUT_INDENT,
    borderBottomWidth: 1,
    borderBottomColor: theme.divider,
  },
  alone: {borderBottomWidth: 0},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...Fonts.type.bold14, flexShrink: 1, color: theme.text},
  all: {marginLeft: 'auto'},
  allText: {...Fonts.type.bold14, color: theme.accent},
}));
