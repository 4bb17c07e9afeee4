using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>Joins the still models on and below its object, so that all of one material are drawn at once. The joined ones only stop being drawn by themselves.</summary>
public class StaticBatchingAtStart : Behaviour
{
    private readonly List<Model> joined = [];
    private SceneObject? batches;

    /// <summary>Again when the parts have moved.</summary>
    public void Batch()
    {
        Release();
        Model[] still = [.. Object.GetAllInChildren<Model>().Where(model =>
            model is { Enabled: true, StandsStill: true, Mesh: not null, Materials.Count: 1, Levels.Count: 0 })];
        foreach (var kind in still.GroupBy(model => (model.Material, model.CastsShadow)).Where(kind => kind.Count() > 1))
        {
            batches ??= new SceneObject("Batches", Transform);
            var builder = new MeshBuilder();
            foreach (var model in kind)
            {
                builder.Place = model.Transform.ToWorld * Inverse(batches.Transform.ToWorld);
                builder.Add(model.Mesh!);
                model.Enabled = false;
                joined.Add(model);
            }

            new SceneObject("Batch", batches.Transform).Add<Model>(all =>
                (all.Mesh, all.Material, all.CastsShadow, all.StandsStill) = (builder.Build("Batch"), kind.Key.Material, kind.Key.CastsShadow, true));
        }
    }

    protected override void Started() => Batch();

    private void Release()
    {
        foreach (var model in joined)
            model.Alive()?.Enabled = true;

        joined.Clear();
        if (batches.Alive() is { } old)
            World.DestroyNow(old);

        batches = null;
    }

    private static Matrix4x4 Inverse(Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;
}
