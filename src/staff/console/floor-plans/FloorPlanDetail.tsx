import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {type ReactElement, useState} from 'react';
import {Text, View} from 'react-native';
import {FormPill} from '../../../account/screens/AccountFormParts';
import type {AdminStackParams} from '../../../routes';
import {BRAND_YELLOW} from '../../../ui/colorTokens';
import {Confirmed} from '../../../ui/illustrations/Confirmed';
import {FindingTheWay} from '../../../ui/illustrations/FindingTheWay';
import {Reroute} from '../../../ui/illustrations/Reroute';
import {LiveRegion} from '../../../ui/LiveRegion';
import {PillButton} from '../../../ui/PillButton';
import {ConfirmSheet} from '../../../ui/sheets/ConfirmSheet';
import {CONFIRM_ILLUSTRATION_HEIGHT} from '../../../ui/sheets/confirmSheetStyles';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {Chip} from '../../kit/Chip';
import {SectionTitle} from '../../kit/SectionTitle';
import {FloorPlansPage} from './FloorPlansPage';
import {floorPlanStyles as styles} from './floorPlanStyles';
import {
  type FloorPlanSummary,
  floorPlanSummary,
  publishConfirmTitle,
  publishedText,
  restoreConfirmTitle,
} from './floorPlans';
import {UploadBox} from './UploadBox';
import {useFloorPlanActions} from './useFloorPlanActions';
import {useFloorPlans} from './useFloorPlans';

const PICTURE = {height: CONFIRM_ILLUSTRATION_HEIGHT, accentColor: BRAND_YELLOW};

type Change = {kind: 'publish' | 'restore'; version: number};

/** One floor's plan: new files, and which version counts. Both ask before they change phones. */
export function FloorPlanDetail({
  route,
}: NativeStackScreenProps<AdminStackParams, 'FloorPlanDetail'>) {
  const {floorId} = route.params;
  const plans = useFloorPlans();
  const actions = useFloorPlanActions(floorId, plans.reload);
  const [asked, setAsked] = useState<Change | null>(null);
  const isBusy = actions.isUploading || actions.isPublishing;

  const summary =
    plans.summaries.find(candidate => candidate.floorId === floorId) ??
    floorPlanSummary(floorId, []);
  const {draftVersion, publishedVersion} = summary;
  const olderVersions = summary.publishedVersions.filter(version => version !== publishedVersion);

  const ask = (change: Change) => {
    actions.clearPublishError();
    setAsked(change);
  };
  const handleConfirm = async () => {
    if (asked && (await actions.changeVersion(asked.kind, asked.version))) setAsked(null);
  };

  return (
    <FloorPlansPage plans={plans}>
      <LiveRegion style={styles.published}>
        {actions.publishedVersion !== null && (
          <>
            <Confirmed {...PICTURE} />
            <Text style={adminScreenStyles.cardTitle}>
              {publishedText(actions.publishedVersion)}
            </Text>
          </>
        )}
      </LiveRegion>
      <View style={styles.box}>
        <Text style={adminScreenStyles.cardTitle}>{summary.title}</Text>
        <Text style={adminScreenStyles.cardDetail}>{summary.statusText}</Text>
        {summary.draftText !== null && (
          <View style={styles.chip}>
            <Chip label={summary.draftText} tone="yellow" />
          </View>
        )}
      </View>
      {draftVersion !== null && (
        <FormPill
          label="Publish"
          isDisabled={isBusy}
          onPress={() => ask({kind: 'publish', version: draftVersion})}
        />
      )}
      <UploadBox actions={actions} isBusy={isBusy} />
      {olderVersions.length > 0 && (
        <>
          <SectionTitle title="Older versions" />
          <View style={styles.box}>
            {olderVersions.map(version => (
              <View key={version} style={styles.version}>
                <Text style={styles.versionText}>Version {version}</Text>
                <PillButton
                  label={`Restore version ${version}`}
                  isDisabled={isBusy}
                  onPress={() => ask({kind: 'restore', version})}
                  style={styles.restore}
                >
                  <Text style={adminScreenStyles.restoreLabel}>Restore</Text>
                </PillButton>
              </View>
            ))}
          </View>
        </>
      )}
      <ConfirmSheet
        visible={asked !== null}
        {...(asked ? questionFor(asked, summary) : NO_QUESTION)}
        isBusy={actions.isPublishing}
        errorText={actions.publishError}
        onConfirm={handleConfirm}
        onCancel={() => setAsked(null)}
      />
    </FloorPlansPage>
  );
}

type Question = {illustration: ReactElement; title: string; confirmText: string};

const questionFor = ({kind, version}: Change, summary: FloorPlanSummary): Question =>
  kind === 'publish'
    ? {
        illustration: <FindingTheWay {...PICTURE} />,
        title: publishConfirmTitle({...summary, draftVersion: version}),
        confirmText: 'Publish',
      }
    : {
        illustration: <Reroute {...PICTURE} />,
        title: restoreConfirmTitle(summary, version),
        confirmText: 'Restore',
      };

const NO_QUESTION: Question = {illustration: <View />, title: '', confirmText: ''};
