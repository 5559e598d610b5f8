import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {InstallmentInfo, InstallmentService} from 'App/api/records/app';
import type {Item} from 'App/api/records/item';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {ItemViewRow} from './ItemViewRow';
import {TitledSheet} from './TitledSheet';

const TITLE = 'В кредит или в рассрочку';

type ServicesProps = {info: InstallmentInfo; onOpenLink: (link?: string) => void};

const Services = ({info, onOpenLink}: ServicesProps) => {
  const styles = useStyles();
  const {titles, items = [], icons = {}, notice} = info;
  const renderService = ({name, text, link, iconUri = ''}: InstallmentService) => {
    const icon = icons[iconUri];
    return (
      <TouchableOpacity
        key={name}
        style={styles.service}
        onPress={() => onOpenLink(link)}
        accessibilityRole="link"
        accessibilityLabel={`${name}, ${text}`}
      >
        {!!icon && <CustomSvgUri uri={icon} width={24} height={24} />}
        <FText style={styles.text}>
          <FText style={styles.link}>{name}</FText> {text}
        </FText>
      </TouchableOpacity>
    );
  };
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <FText style={styles.text}>{titles?.topTile}</FText>
      <FText style={[styles.text, Fonts.type.bold16]}>{titles?.naturalPerson}</FText>
      {items.filter(({isEntity}) => !isEntity).map(renderService)}
      <FText style={[styles.text, Fonts.type.bold16]}>{titles?.entity}</FText>
      {items.filter(({isEntity}) => isEntity).map(renderService)}
      <FText style={styles.notice}>
        {`${notice?.text ?? ''} `}
        <FText
          style={[styles.link, Fonts.type.base12]}
          onPress={() => onOpenLink(notice?.link)}
          accessibilityRole="link"
        >
          {notice?.textWithLink}
        </FText>
      </FText>
    </SheetScrollView>
  );
};

/** Opens a list of services that let the user pay for the item later, with their terms. */
export const ServicesButton = ({item}: {item: Item}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const info = useAppSelector(({stuff}) => stuff.installmentInfo);
  const [isOpen, setIsOpen] = useState(false);
  if (!info) {
    // Reserves room for the row, so that nothing below moves when it appears.
    return <View style={styles.awaited} />;
  }
  if (!info.items?.length) {
    return null;
  }

  const open = () => {
    IvuAnalytics.clickCreditOrInstallment(item.sid ?? 0, getItemPrice(item).price ?? 0);
    setIsOpen(true);
  };
  const closeAndOpenLink = (link?: string) => {
    setIsOpen(false);
    if (link) {
      dispatch(stuffActions.openUrl(link));
    }
  };
  const {titles, icons = {}, iconsOrder = []} = info;
  const logos = iconsOrder.flatMap(key => icons[key] ?? []);

  return (
    <>
      <ItemViewRow
        title={TITLE}
        icon={
          logos.length > 0 && (
            <View style={styles.logos}>
              {logos.map(uri => (
                <View key={uri} style={styles.logo}>
                  <CustomSvgUri uri={uri} width={18} height={18} />
                </View>
              ))}
            </View>
          )
        }
        useArrow
        onPress={open}
        testID="services"
      />
      <TitledSheet
        title={titles?.modalTitle ?? TITLE}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
      >
        <Services info={info} onOpenLink={closeAndOpenLink} />
      </TitledSheet>
    </>
  );
};

const useStyles = themed(theme => ({
  awaited: {height: 56},
  logos: {flexDirection: 'row', paddingLeft: 8},
  logo: {
    width: 24,
    height: 24,
    marginLeft: -8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: theme.isDarkMode ? Colors.grey66 : Colors.white,
  },
  sheet: {rowGap: 16, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 40},
  service: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  text: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
  link: {...Fonts.type.base16, color: theme.accent},
  notice: {...Fonts.type.base12, color: theme.textMuted},
}));
